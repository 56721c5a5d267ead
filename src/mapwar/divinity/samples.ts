/*
 * Puts the war's models into example states and returns, for each window, a list of values to open
 * it with. An entry of `samples` first runs its helpers and then builds the list, because some
 * values are places read back from the model. The helpers write to shared models and to storage
 * and don't restore them, so what one sample sets can remain for the next. Times are mostly
 * relative to the server's clock, which keeps states such as a running harvest valid whenever they
 * are shown.
 */
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { WEEK } from '../../app/spans'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import type { Samples } from '../../samples'
import { ClassTypeEnum } from '../../social/chat/channels'
import { DivinityModel } from './DivinityModel'
import { DivinityEnum, DivinityVar } from './DivinityVar'
import type { RoleInfo } from './DivinityVO'
import { DivinityOrderVar } from './order/DivinityOrderVar'

const { FightType } = DivinityEnum
const { Keys } = DivinityVar
const { Keys: OrderKeys } = DivinityOrderVar
/**
 * Numbers, so that `crowned` can derive a third id by adding 1; `role` turns them into the strings
 * that `RoleInfo` holds.
 */
const [SNOW, IRON] = [83886083, 83886088]

const role = (role_id: number, name: string, head: number, power: string): RoleInfo => ({
  role_id: String(role_id),
  name,
  head,
  power,
  guild_id: 0,
  head_frame: 60200001,
  title: 0,
  refining_id: 3,
  sex: 2,
  level: 30,
  dresses: [{ key: 60110030, value: 0 }],
  horses: [],
  wings: [],
})
const [snow, iron] = [role(SNOW, '听雪', 60010002, '183000'), role(IRON, '铁衣重重山外山', 60010003, '1240000000')]

/** Gives a place a holder, with or without a master who defends it. */
function held(position: number, isServed: boolean) {
  const now = zq.timer.getServerTime()
  // A served place belongs to `iron` with `snow` as master. Otherwise `snow` holds it, and the
  // master is a copy of `snow` with an empty id.
  const [role_info, master_info] = [isServed ? iron : snow, isServed ? snow : { ...snow, role_id: '' }]
  DivinityModel.ins.setPosInfo({
    pos_id: position,
    role_info,
    master_info,
    hp: 70,
    last_time: now - 9000,
    last_get_time: now - 4000,
  })
  // Read after `setPosInfo`, so the result already has its holder; the cast rules out null for
  // positions that exist in the tables.
  return DivinityModel.ins.getBuilding(position) as NonNullable<ReturnType<DivinityModel['getBuilding']>>
}

/**
 * Sets only the player's own values, since the fight samples bring their target themselves. The
 * defaults come first so that the two keys after them win.
 */
const fighter = () => DivinityModel.ins.setDatas({ ...DivinityVar._default, [Keys.Energy]: 25, [Keys.Left_HP]: 80 })

/** Gives the player a place, a master and a guard. */
function settled(): void {
  const now = zq.timer.getServerTime()
  // `snow` holds this place and is also the guard set below, so the map has a place held by the
  // player's guard.
  held(126, false)
  DivinityModel.ins.setDatas({
    ...DivinityVar._default,
    [Keys.Position]: 108,
    [Keys.Energy]: 25,
    [Keys.Left_HP]: 80,
    [Keys.Last_Awards_Time]: now - 7250,
  })
  const pay_awards = [{ key: 20110191, value: 36 }]
  DivinityModel.ins.setOwnInfo({ master_info: iron, slave_info: snow, pay_awards, beg_time: now + 200 })
}

/**
 * Entries lie 4000 seconds apart: `at` 3 gives 1750746000. Each parameter name is looked up in
 * `LogType` for its key; the cast to 'Uid' only satisfies the type. Items come with robberies at
 * an even `at`, and the list is empty otherwise.
 */
const log = (type: number, at: number, [striker, defender]: readonly [RoleInfo, RoleInfo], position = 112) => ({
  type,
  time: 1_750_734_000 + 4000 * at,
  params: Object.entries({
    Striker_ID: striker.role_id,
    Striker_Name: striker.name,
    Position: position,
    Defender_ID: defender.role_id,
    Defender_Name: defender.name,
    Result: 1,
    Uid: `1-${at}`,
  }).map(([name, value]) => ({ key: DivinityEnum.LogType[name as 'Uid'], value: String(value) })),
  items: type === FightType.Rob && at % 2 === 0 ? [{ key: 20110191, value: 48 }] : [],
})

function told(): void {
  // Carries the real id and name of the player, so the logs can be told from the player's side;
  // the rest is taken from `snow`. The fourth entry has no part for the player.
  const me = { ...snow, role_id: String(models.RoleModel.role_id), name: models.RoleModel.role_name }
  DivinityModel.ins.setLogInfo({
    logs: [
      log(1, 1, [me, iron]),
      log(2, 2, [iron, me]),
      log(2, 3, [snow, me]),
      log(3, 4, [snow, iron]),
      log(4, 5, [iron, me]),
      log(5, 6, [snow, me], 0),
      log(6, 7, [me, iron], 0),
    ],
  })
}

/** Marks windows that open by themselves over the map as seen. */
function seen(): void {
  // `greet` compares this with the season's start, so the present time keeps the help closed for a
  // season already begun.
  storage.set(StorageKey.DivinityFirstIn, zq.timer.getServerTime())
  // Higher than the seasons 1 and 2 that `crowned` adds, so the window for the top players stays
  // closed too.
  storage.set(StorageKey.DivinityTopCheck, 99)
}

/** Two seasons are over; the first three of each are remembered. */
function crowned(): void {
  for (const season of [1, 2]) {
    // Season 2 ends at the fixed time and season 1 a week earlier. The scores fall by 700 with
    // each rank: 5200, 4500, 3800.
    const end_time = 1_750_608_000 + (season - 2) * WEEK
    const list = [snow, iron, { ...role(SNOW + 1, '半壶浊酒', 60010004, '97000'), sex: 1 }].map((lead, at) => ({
      key: at + 1,
      team: { lead, stance: [], couple_stance: [] } as never,
      score: 5200 - 700 * at,
      begin_time: end_time - WEEK,
      end_time,
    }))
    DivinityModel.ins.setHistoryInfo({ season, list })
  }
}

/** The next season begins in five hours. */
function closed(): void {
  const now = zq.timer.getServerTime()
  // The order is begin, end, now, next begin: the season ended an hour ago, so the present lies in
  // the gap between two seasons.
  const season = { season: 3, season_begin: now - 600_000, season_end: now - 3600, next_begin: now + 18_000 }
  DivinityModel.ins.setSeasonDate({ ...season, end_log_id: '' })
}

export const samples: Samples = {
  DivinityPage: () => {
    seen()
    settled()
    return [undefined]
  },
  DivinityMapWin: () => {
    settled()
    // Ids from 101 to 133 all belong to zone 1, and `snow` holds each of these places in addition
    // to 126.
    for (const position of [101, 103, 106, 110, 115, 121, 128, 133]) {
      held(position, false)
    }
    return [undefined]
  },
  DivinityOpenPage: () => {
    closed()
    return [undefined]
  },
  DivinityDeityWin: () => {
    crowned()
    return [undefined]
  },
  DivinityTopWin: () => {
    crowned()
    return [undefined]
  },
  DivinityFightWin: () => {
    fighter()
    // Three kinds of target: a holder without a master, a holder with one, and a place to which
    // this sample gives no holder.
    return [
      { building: held(112, false), type: FightType.Rob },
      { building: held(114, true), type: FightType.Occupy },
      { building: DivinityModel.ins.getBuilding(120) as never, type: FightType.Occupy },
    ]
  },
  DivinityResistWin: () => {
    settled()
    return [undefined]
  },
  DivinityHookWin: () => {
    settled()
    return [undefined]
  },
  DivinityRescueWin: () => {
    fighter()
    const params = [snow.name, '', snow.role_id, iron.role_id]
    return [{ content: '901722', class_type: ClassTypeEnum.help2, params }]
  },
  DivinityLogsWin: () => {
    told()
    return [undefined, { tabIdx: 1 }]
  },
  WonderLandHelpWin: () => [{ source_tag: 'divinity', max_index: 5 }],
  DivinityOrderWin: () => {
    // The reset lies 300000 seconds ahead, which is 3 days, 11 hours and 20 minutes.
    models.DivinityOrderModel.setDatas({
      ...DivinityOrderVar._default,
      201: 5,
      202: 1,
      203: 2,
      [OrderKeys.Reset_time]: zq.timer.getServerTime() + 300_000,
    })
    return [undefined]
  },
}
