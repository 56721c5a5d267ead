/*
 * Supplies example data for opening the war's views without a real opponent. Each entry of
 * `samples` returns a list of the data to open its view with, one element per example. The entries
 * for the fight and defence windows first call fill, which writes invented members and guilds into
 * GuildWarModel through the setters that server messages use too.
 */
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { Samples } from '../../samples'
import { GuildWarModel, type WarMember, type WarTarget } from './GuildWarModel'

const RIVALS = 79_691_777
const PEOPLE = ['碧海潮生', '疏影', '打铁的', '阿离', '不系舟']
const LINE = [12000500, 12035200, 12000700, 12025100, 12013100]

/**
 * Power falls by 900 with each place in PEOPLE: 18000 for the first, 16200 for the third.
 */
const teamOf = (name: string, at: number): WarMember['team_list'] => {
  const lead = { role_id: 80 + at, name, head: 60010002, head_frame: 60200001, sex: 1, level: 40 }
  const stance = LINE.map((code, place) => ({
    code,
    pos: place + 1,
    star: 4,
    level: 40,
    dresses: [],
    skills: [],
    attribute: [{ key: 1001, value: '5000' }],
  }))
  return { lead, stance, power: String(18_000 - 900 * at) } as never
}

/** Adds members of the other guild, and one of the player's guild whom they all have attacked. */
function fill(): WarTarget {
  const { ins } = GuildWarModel
  const own = { guild_id: Number(models.GuildModel.guild_id), role_id: Number(models.RoleModel.role_id) }
  for (const [at, name] of PEOPLE.entries()) {
    // The five members get 3, 1, 2, 0 and 1 stars, so each possible count occurs.
    const star = at === 0 ? 3 : at % 3
    ins.setMembers({ guild_id: RIVALS, role_id: 80 + at, team_list: teamOf(name, at), star, defense: at })
  }
  ins.setMembers({ ...own, team_list: teamOf(models.RoleModel.vo.name, 0), star: 1, defense: 4 })
  for (const [guild_id, guild_name, score] of [
    [own.guild_id, '云海仙宗', 65],
    [RIVALS, '碧海楼', 45],
  ] as const) {
    const looks = { guild_id, guild_name, flag: 101, flag_sign: 201, attack_guild_id: 0 }
    ins.setBases({ ...looks, star: 5, score, sum_score: score, win_count: 2, fail_count: 1 })
  }
  return own
}

export const samples: Samples = {
  GuildWarPage: () => [undefined, { tabIdx: 1 }],
  GuildWarLogWin() {
    // like the page, which requests the data of both guilds
    zq.proxy.guild.reqWarGuild(models.GuildModel.guild_id)
    return [undefined]
  },
  GuildWarFightWin() {
    fill()
    // Gives a member with one star first, then the one with all three.
    return [1, 0].map((at) => ({ guild_id: RIVALS, role_id: 80 + at }))
  },
  GuildWarDefendWin: () => [fill()],
}
