/*
 * Supplies made-up arguments for opening the escort's windows, one array entry per case. Some
 * entries first prepare stored or shared state, such as `myBox`, which a later sample overwrites.
 */
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import type { Samples } from '../../samples'
import { GuildModel } from '../GuildModel'
import { type EscortBox, GuildTransNewModel } from './GuildTransNewModel'

const NOBODY = { move_begin_time: 0, move_num: 0, move_is_grab: 0, move_role_id: 0, move_guild_id: 0 }
const FACELESS = { role_name: '', role_head: 0, head_frame: 0, refining_id: 0, role_power: '0', server_id: 1 }

const ofOwnGuild = (idx: number, type: number, level: number): EscortBox => ({
  guild_id: Number(GuildModel.ins.guild_id),
  guild_name: '云海仙宗',
  idx,
  type,
  level,
  pos: 500,
  ...NOBODY,
  ...FACELESS,
})

/**
 * Puts a carrier on a copy of the box, one minute under way. A carrier from another guild makes
 * `move_is_grab` 1, so the box moves away from 500; one from the box's own guild makes it 0, and
 * it moves towards 0.
 */
const carried = (box: EscortBox, move_guild_id: number): EscortBox => ({
  ...box,
  move_begin_time: zq.timer.getServerTime() - 60,
  move_role_id: 8388700,
  move_guild_id,
  role_name: '且听风吟落雁',
  move_is_grab: Number(move_guild_id !== box.guild_id),
  role_head: 60012012,
  role_power: '1230000000',
})

export const samples: Samples = {
  GuildTransPage() {
    storage.set(StorageKey.GuildTransHelp, '1')
    return [undefined]
  },
  // In order: a box at rest, one taken by guild 5, and one brought home.
  GuildTransDetailWin() {
    const box = ofOwnGuild(1, 4, 3)
    GuildTransNewModel.ins.myBox = undefined
    return [box, carried(box, 5), carried(ofOwnGuild(2, 2, 1), box.guild_id)]
  },
  GuildTransMyWin() {
    GuildTransNewModel.ins.myBox = carried(ofOwnGuild(3, 3, 2), Number(GuildModel.ins.guild_id))
    return [undefined]
  },
  GuildTreasureBoxTipWin: () => [{ propId: GuildTransNewModel.ins.config.treasury_use_id[3] ?? 0 }],
}
