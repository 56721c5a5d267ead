/*
 * Builds a battlefield state without a server and hands each window of the war the data to open
 * with. `contested` fills RealmsModel with a running season, two guilds and one disputed building
 * holding eight players, and most samples start from it. `runs` alone sets the season dates, and
 * `ended` adds a finished duel on top of the disputed building. Everything is written into the
 * shared models, so a sample replaces what they held before.
 */
import { models } from '../../app/registry'
import { DAY } from '../../app/spans'
import { zq } from '../../app/zq'
import { Duel } from '../../battle/duels'
import { fought } from '../../battle_view/samples'
import type { Samples } from '../../samples'
import { RealmsModel } from './RealmsModel'
import { RealmsVar, SCORE } from './RealmsVar'
import type { RealmsVO } from './RealmsVO'

const { Keys, _default } = RealmsVar
/**
 * The second id belongs to the rival whom `RealmsFightWin` looks up. Generated ids start at the
 * first one + 12 = 83886095, so they can't collide with it.
 */
const [SNOW, IRON] = [83886083, 83886088]
const [OURS, THEIRS] = ['88080389', '79691777']
const HERE = 13

const names = ['听雪', '铁衣重重山外山', '半壶浊酒', '月照寒江', '阿蛮', '松下童子', '小荷', '云中鹤影'] as const

/** The season is on, or has just ended. */
function runs(isOn: boolean): void {
  const now = zq.timer.getServerTime()
  const season_end = isOn ? now + 400_000 : now - 10
  // Counts from the later of now and the season's end: with an ended season that gives now + 600,
  // so the countdown still has time left.
  RealmsModel.ins.setSeasonDate({ season_begin: now - 9000, season_end, next_dlc: Math.max(now, season_end) + 600 })
}

/** A contested building, with the player in it. */
function contested(): RealmsVO {
  const model = RealmsModel.ins
  const now = zq.timer.getServerTime()
  const me = Number(models.RoleModel.role_id)
  const own = String(models.GuildModel.guild_id || OURS)
  model.setDatas({
    ..._default,
    [Keys.Position]: HERE,
    [Keys.Energy]: 42,
    [Keys.Left_HP]: 80,
    // the player was absent for long
    [Keys.Last_Awards_Time]: now - 12.9 * DAY,
  })
  runs(true)
  model.setGuildInfo({ guild_base: { id: own, name: '云梦仙宗', flag: 1, flag_sign: 1 } })
  model.setGuildInfo({ guild_base: { id: THEIRS, name: '七星聚义万古长青', flag: 2, flag_sign: 3 } })
  model.setMapOne({
    pos_id: HERE,
    guild_id: THEIRS,
    guild_time: [],
    is_high: true,
    last_end_time: now - 200,
    progress_guild_id: own,
    pause_time: 0,
    last_time: now + 30,
    guild_num: [
      { key: Number(own), value: 3 },
      { key: Number(THEIRS), value: 5 },
    ],
  })
  const building = model.getBuilding(HERE) as RealmsVO
  // RealmsBuildingPage draws at once for a building that has storage and asks the server
  // otherwise, so the storage is made here.
  building.createStorage()
  for (const [at, name] of names.entries()) {
    const role_id = at === 0 ? me : at === 1 ? IRON : SNOW + 10 + at
    // Places 0, 3 and 6 go to the own guild and the other five to the rivals, which matches the
    // counts 3 and 5 in `guild_num` above. HP falls from 100 to 23.
    model.setPosOne({
      pos_id: HERE,
      role_id,
      guild_id: at % 3 === 0 ? own : THEIRS,
      hp: 100 - 11 * at,
      power: `${9000 * (9 - at)}`,
      lead_info: {
        role_id,
        name,
        sex: 1 + (at % 2),
        level: 30,
        dresses: [{ key: 60110010 + 10 * at, value: 0 }],
      } as never,
    })
  }
  return building
}

const REALMS = '192'
function ended(result: 1 | 2, hp: readonly [number, number]) {
  // The building has to be in the model before the result is built, because `extData` refers to it
  // by `pos_id`.
  contested()
  fought(result, REALMS)
  const awards = [[SCORE, result === 1 ? 25 : 3]]
  return [{ fightType: REALMS, fightId: String(Duel.realms), awards, extData: { res: { hp, pos_id: HERE } } }]
}

export const samples: Samples = {
  RealmsPage: () => {
    contested()
    return [undefined]
  },
  RealmsOpenPage: () => {
    runs(false)
    return [undefined]
  },
  RealmsBuildingPage: () => [{ vo: contested() }],
  RealmsSucWin: () => ended(1, [6, 31]),
  RealmsLoseWin: () => ended(2, [34, 12]),
  RealmsFightWin: () => {
    const rival = contested().getRole(IRON)
    return rival ? [rival] : []
  },
}
