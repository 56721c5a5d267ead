// The war of guilds among servers.

import type { ItemPair } from '../../../src/app/cfg/rows'
import { FRUIT, JADE, LING_QI, PILL } from '../../../src/app/items/things'
import type { WarConfig } from '../../../src/guild/war/tables'
import { tablesOf } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { VALOUR } from '../commerce/shops'
import { hours } from '../items/hours'
import { modes } from '../names'

/**
 * Ids of rows in Tips, shared with the other guild modules; `lastDay` lies among the numbers of
 * `GuildTip`.
 */
export const WarTip = { lastDay: 900533, closed: 900611, noTries: 900612, beaten: 900613, swept: 900614 } as const
const TIPS = {
  [WarTip.lastDay]: `赛季将尽，${modes.guildWar}已鸣金收兵`,
  [WarTip.closed]: '此时不可出战',
  [WarTip.noTries]: '今日挑战次数已用完',
  [WarTip.beaten]: '此星已被夺下，请选更高难度',
  [WarTip.swept]: '今日已扫荡过此人',
}

/** texts of log entries, by kind; without stars and points, which would be the present ones */
const LOG = [
  '{2}{1}击败{0}，{6}夺星',
  '{0}击败{2}{1}，为宗门夺星',
  '成功守住一次进攻',
  '防守失败，丢失星数',
  '进攻得胜，为宗门夺星',
  '{0}进攻{2}{1}失利',
]

/**
 * Rounding up leaves at least one hour of each for any positive worth: 60 gives 2 of FRUIT and 3
 * of PILL, 16 gives 1 and 1.
 */
const award = (worth: number): ItemPair[] => [
  [VALOUR, worth],
  [JADE, 10 * worth],
  hours(FRUIT, Math.ceil(worth / 30)),
  hours(PILL, Math.ceil(worth / 20)),
]
/**
 * A single place or the first and last of a range, unlike the bands of the open fights, which name
 * only the last. Ranges must join without gaps or overlaps, else a place has no award or two.
 */
const PLACES = [
  [[1], 60],
  [[2], 48],
  [[3], 40],
  [[4, 10], 28],
  [[11, 99_999], 16],
] as const

const config: WarConfig = {
  open: [1, 1],
  everyday_time: [3000, 233000],
  challenge: 6,
  obtained: { 1: [0.7, 1, 10], 2: [0.85, 2, 20], 3: [1, 3, 35] },
  challenge_reward: [1, 1, [[VALOUR, 2], hours(LING_QI, 1)]],
  sweep_reward: [[VALOUR, 1], hours(LING_QI, 1)],
}

/**
 * The kind of a log entry is its place in `LOG` plus one, so its order must stay. The badge 700607
 * has two parents and is also the one on the icon.
 */
export const warTables = tablesOf({
  Faction: {
    Config: config,
    CarryLog: LOG.map((dec, at) => ({ id: at + 1, dec })),
    Playoff: PLACES.map(([rank, worth], at) => ({ id: 1, cid: at + 1, rank, rank_award: award(worth) })),
  },
  Tips: { Tips: Object.entries(TIPS).map(([id, dec]) => ({ id: Number(id), tips_type: [1], dec })) },
  RedDot: {
    RedDot: [
      { id: 700607, parent: [7000, 7006] },
      { id: 70060701, parent: [700607] },
    ],
  },
  Systemopen: {
    SystemOpen: [opensAfter('GuildWarPage', 12)],
    Icon: [{ id: 1780, name: modes.guildWar, open: uiidOf('GuildWarPage'), icon_pos: 2, sort: 16, red_dot: 700607 }],
  },
})
