// The fishing contest and its pass: their awards and entrances.

import type { ItemPair } from '../../../src/app/cfg/rows'
import { FRUIT, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import type { PassRow } from '../../../src/events/pass/EventPassModel'
import type { FishingConfig, FishRankingRow, FishTaskRow } from '../../../src/life/fishing/tables'
import { actTable, type TablePart, table } from '../../table'
import { inTurn } from '../../views'
import { ownOf } from '../events/own'
import { hours } from '../items/hours'
import { CRIMSON, FLAME, GOLDEN } from '../welfare/things'
import { AMBER, baits, DOUGH, fetters, fish, levels, odds, SHRIMP, WORM } from './waters'

export const FishingTip = { isSafe: 901293 } as const
export const FISHING = 5305301
export const PASS = 5305401
export const PASS_CHARGE = 53054011
const HUB = 5300000
const CONSUMABLE = 1002

const config: FishingConfig = {
  token_id: PASS,
  fish_area_name: { 1: '归墟', 2: '镜湖', 3: '芦花荡', 4: '寒江' },
  start_time: 20_000,
  end_time: 240_000,
  model_size_1: 5600,
  good_limit: 5,
  partner_lv: { 3: 1, 4: 1, 5: 2, 6: 3, 7: 4 },
  hint_dec_1: '品质越高、星级越高的异兽，越能钓到好鱼',
  hint_dec_2: '点选鱼饵可优先使用，用完后自动换下一种',
  hint_dec_3: '垂钓等级越高，越容易钓到稀有的鱼',
  explain:
    '派遣异兽前往渔场，占下一个钓位即可自动垂钓。每个渔场只能占一个钓位，同时至多两个，解锁垂钓令后为三个。<br/>他人的钓位可挑战夺取，刚易主的钓位有一段保护时间。<br/>每种鱼只留下最完美的一条，积分按完美度计算，集齐图鉴另得积分。<br/>每日零时至二时鱼群歇息。',
  explain_2: '两服仙友中，同一种鱼完美度最高的十人在此留名。',
}

// ---------------------------------------------------------------- tasks

/** The deed that a task counts; only the world reads it. */
export type TaskKind = 'visit' | 'catch' | 'rare' | 'level' | 'set' | 'like' | 'win'

export interface CountedTask extends FishTaskRow {
  readonly kind: TaskKind
}

const task = (kind: TaskKind, target: number, dec: string, ...award: ItemPair[]): Omit<CountedTask, 'id'> => ({
  kind,
  target,
  dec,
  award_1: award,
  link: String(FISHING),
})

export const tasks: readonly CountedTask[] = [
  task('visit', 1, '来到云泽，寻一处钓位', [WORM, 20], [JADE, 50]),
  task('catch', 5, '钓上5条鱼', [WORM, 20], hours(PILL, 1)),
  task('like', 1, '为垂钓榜上的仙友点赞1次', [SHRIMP, 10]),
  task('rare', 3, '钓上3条极品以上的鱼', [SHRIMP, 20], [FLAME, 5]),
  task('set', 1, '激活1组图鉴', [SHRIMP, 20], [JADE, 80]),
  task('win', 1, '夺下1处他人的钓位', [AMBER, 10], [GOLDEN, 2]),
  task('catch', 200, '钓上200条鱼', [SHRIMP, 40], hours(FRUIT, 1)),
  task('level', 6, '垂钓等级达到6级', [AMBER, 20], hours(SAND, 2)),
  task('set', 5, '激活5组图鉴', [AMBER, 30], [CRIMSON, 2]),
  task('catch', 1500, '钓上1500条鱼', [AMBER, 60], [JADE, 500]),
].map((row, at) => ({ id: at + 1, ...row }))

// ---------------------------------------------------------------- ranking and pass

/** 沧浪钓叟, the title of the first three */
const ANGLER = 20702044
const BANDS: readonly (readonly [first: number, last: number, limit: number, ...award: ItemPair[]])[] = [
  [1, 1, 3000, [ANGLER, 1], [JADE, 2000], [CRIMSON, 20], [GOLDEN, 30]],
  [2, 2, 2500, [ANGLER, 1], [JADE, 1500], [CRIMSON, 15], [GOLDEN, 25]],
  [3, 3, 2000, [ANGLER, 1], [JADE, 1200], [CRIMSON, 12], [GOLDEN, 20]],
  [4, 10, 1200, [JADE, 800], [CRIMSON, 8], [GOLDEN, 12]],
  [11, 30, 600, [JADE, 500], hours(SAND, 7)],
  [31, 100, 1, [JADE, 300], hours(SAND, 3)],
]
export const rankings: readonly FishRankingRow[] = BANDS.map(([first, last, limit, ...reward1], at) => ({
  id: at + 1,
  ranking: [first, last] as const,
  saw: '积分 ',
  limit,
  reward1,
  ...(at === 0 && {
    dec_title: '垂钓榜',
    dec: '按图鉴积分与每种鱼最完美一条的积分之和排名，两服同榜。活动结束时，排名奖励以邮件送达。',
  }),
}))

const PASS_LEVELS = 20
const cycled = <T>(list: readonly T[], at: number): T => list[at % list.length] as T
const ladder: readonly PassRow[] = Array.from({ length: PASS_LEVELS }, (_, at) => ({
  id: at + 1,
  // the same experience as the contest's levels need, in more steps
  exp: 20 * (at + 1) + 30 * at * at,
  free_award: [cycled([[WORM, 10] as const, hours(LING_QI, 1), hours(PILL, 1), [SHRIMP, 5] as const], at)],
  pay_award: [
    [JADE, 20 + 4 * at],
    cycled([[SHRIMP, 20] as const, [GOLDEN, 3] as const, [AMBER, 10] as const, hours(SAND, 2)], at),
    ...(at + 1 < PASS_LEVELS ? [] : [ownOf(PASS)]),
  ],
}))

// ---------------------------------------------------------------- everything

const EVENTS = [
  [FISHING, '云泽垂钓'],
  [PASS, '垂钓令'],
] as const
const BAITS = [
  [DOUGH, '面饵', 1, '随手捏来，用之不尽。'],
  [WORM, '红蚯蚓', 2, '雨后新挖，鱼儿见了便走不动。'],
  [SHRIMP, '灵虾饵', 3, '灵气裹身，贪嘴的大鱼最爱。'],
  [AMBER, '龙涎饵', 5, '一滴入水，十里鱼群皆来。'],
] as const

export const fishingTables: readonly TablePart[] = [
  table(
    'ActivityTotal',
    'Activity',
    EVENTS.map(([cid, name1]) => ({ id: HUB / 100_000, cid, name1, skin: 1 })),
  ),
  table('Systemopen', 'Icon', [
    { id: HUB, name: '云泽垂钓', open: HUB, icon_pos: 4, sort: 5, after_stage: inTurn(5, HUB) },
  ]),
  table(
    'Systemopen',
    'SystemCurrency',
    EVENTS.map(([id, title]) => ({ id: String(id), title, currency: [JADE, SHRIMP] as const })),
  ),
  table(
    'Prop',
    'Prop',
    BAITS.map(([id, name, quality, dec]) => ({ id, name, quality, dec, mark: CONSUMABLE, icon: id })),
  ),
  table('Charge', 'ChargeConfig', [
    { id: PASS_CHARGE, name: '垂钓令', money: 68, buy_time: 1, recharge_limit_type: 4 },
  ]),
  table('Tips', 'Tips', [{ id: FishingTip.isSafe, tips_type: [1], dec: '此处刚刚易主，{0}后方可再争' }]),
  actTable(FISHING, 'Config', config),
  actTable(FISHING, 'Fish', fish),
  actTable(FISHING, 'Bait', baits),
  actTable(FISHING, 'Fetter', fetters),
  actTable(FISHING, 'Task', tasks),
  actTable(FISHING, 'Level', levels),
  actTable(FISHING, 'Prob', odds),
  actTable(FISHING, 'Ranking', rankings),
  actTable(PASS, 'Config', {
    unlock: PASS_CHARGE,
    explain: '垂钓所得经验同时推进垂钓令。解锁后可领取两路奖励，并可同时占下三处钓位。',
  }),
  actTable(PASS, 'RafterToken', ladder),
]
