// Rankings that run as events, and targets for the same points.

import type { ItemPair } from '../../../src/app/cfg/rows'
import { hubOf } from '../../../src/app/events/rules'
import { YunActId } from '../../../src/app/events/YunyingConst'
import { BREAK_PILL, FRUIT, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import type { PointsRow } from '../../../src/events/points/PointsModel'
import { SawRedConst } from '../../../src/events/ranks/loopRaces'
import { ChongbanType, GENERAL_PRIZE, type RankEventRow } from '../../../src/events/ranks/RankEventModel'
import { RankEnum } from '../../../src/ranks/RankEnum'
import type { Measure } from '../../measures'
import { together } from '../../rewards'
import { actTable, fields, type TablePart, table, valueIn } from '../../table'
import { inTurn, uiidOf } from '../../views'
import { hours } from '../items/hours'
import { modes } from '../names'
import { CRIMSON, FLAME, GOAT_EGG, GOLDEN } from '../welfare/things'

/**
 * RUSH, GRAB_RANK, WEEK_RANK and WEEK_TARGETS are the ids under which EVENTS lists the events and
 * `actTable` files their rows.
 */
export const RUSH = ChongbanType.YuanXiao
export const WEEK_RANK = 2503301
/**
 * Also the `skip` of the week's ranking, which ties that ranking to the targets for the same
 * points.
 */
export const WEEK_TARGETS = YunActId.WeekTargets
/** a robe that only the first of a week wins */
export const WEEK_PRIZE = 60110070
/** of the grab for treasure */
export const GRAB_RANK = 302701
/**
 * Both the id of the lantern icon and what it opens. It is written out here, whereas the ids in
 * ActivityTotal come from `hubOf`.
 */
const RUSH_HUB = 600000

/** The deeds that count for the week, with their points. */
export const WEEK_DEEDS: readonly { readonly measure: Measure; readonly worth: number; readonly words: string }[] = [
  { measure: 'income', worth: 1, words: '领取挂机收益' },
  { measure: 'amass', worth: 2, words: '聚灵' },
  { measure: 'torches', worth: 3, words: '点燃火把' },
  { measure: 'dungeons', worth: 5, words: '通关副本' },
  { measure: 'duels', worth: 5, words: '斗法' },
  { measure: 'eggs', worth: 1, words: '孵化血蛋' },
  { measure: 'chops', worth: 5, words: '砍伐灵树' },
  { measure: 'spirits', worth: 5, words: `${modes.spirits}、${modes.lots}` },
  { measure: 'hunts', worth: 5, words: modes.powerDraws },
  { measure: 'searches', worth: 5, words: modes.fairyHunt },
]
/** draws of the week's events */
export const DRAW_WORTH = 2
/**
 * One line of text such as "聚灵+2", shared by the week's ranking and its targets. The draws join
 * only here because they have no `measure`, which WEEK_DEEDS demands of its entries.
 */
const deeds = [...WEEK_DEEDS, { words: '乾坤夺宝、星盘夺宝、周天灵盘', worth: DRAW_WORTH }]
  .map(({ words, worth }) => `${words}+${worth}`)
  .join('，')

// ---------------------------------------------------------------- places

/** `limit`: the first three may stay empty, all others are taken one after the other */
type Band = readonly [first: number, last: number, limit: number, ...award: ItemPair[]]

/** from the second month of a server on awards are half as large again */
const richer = ([code, count]: ItemPair): ItemPair => [code, count === 1 ? 1 : Math.ceil(count * 1.5)]
/**
 * Days of a server's age. The first span goes with `reward1`, the second with `reward2`, which
 * `richer` derives: 5 becomes 8, but a single item stays single, so nobody gets two of a title.
 */
export const PHASES = [
  [1, 30],
  [31, 9999],
] as const

/**
 * Turns bands into ranking rows without ids, which the callers add from the order. `about` holds
 * texts for the whole ranking and lands on the first row alone, so the top band must come first.
 * For example, [11, 30, 1, [JADE, 600]] becomes ranking [11, 30] with limit 1, JADE 600 in
 * `reward1` and JADE 900 in `reward2`.
 */
export const placesOf = (bands: readonly Band[], about: Partial<RankEventRow>): RankEventRow[] =>
  bands.map(([first, last, limit, ...reward1], at) => ({
    ranking: [first, last],
    limit,
    reward1,
    reward2: reward1.map(richer),
    ...(at === 0 && about),
  }))

/**
 * The limits are JADE spent: someone who leads with 5000 misses the 9000 for first place and moves
 * down to second. Item 20702041 is the title that the looks describe as won by the top three here,
 * so just those bands carry it.
 */
const rushPlaces = placesOf(
  [
    [1, 1, 9000, [20702041, 1], [JADE, 3000], [CRIMSON, 30], [GOLDEN, 60]],
    [2, 2, 4500, [20702041, 1], [JADE, 2000], [CRIMSON, 20], [GOLDEN, 40]],
    [3, 3, 3600, [20702041, 1], [JADE, 1500], [CRIMSON, 15], [GOLDEN, 30]],
    [4, 10, 1, [JADE, 1000], [CRIMSON, 10], [GOLDEN, 15]],
    [11, 30, 1, [JADE, 600], hours(SAND, 7), [GOLDEN, 8]],
    [31, 100, 1, [JADE, 300], hours(SAND, 3)],
  ],
  {
    saw: '消耗 ',
    dec_title: '夺魁榜',
    skip: uiidOf('ShopWin'),
    dec: '活动期间按消耗的灵玉排名，两服同榜。<br/>每期可为数位仙友点赞。活动结束时，排名奖励以邮件送达。',
  },
)

/**
 * Limits count grabs, not JADE. Title 20702040 differs from that of the other rankings, and its
 * text among the looks names this one; keep the code and that text in step.
 */
const grabPlaces = placesOf(
  [
    [1, 1, 300, [20702040, 1], [JADE, 2000], [CRIMSON, 20], [GOLDEN, 40]],
    [2, 2, 240, [20702040, 1], [JADE, 1500], [CRIMSON, 15], [GOLDEN, 30]],
    [3, 3, 200, [20702040, 1], [JADE, 1200], [CRIMSON, 12], [GOLDEN, 20]],
    [4, 10, 1, [JADE, 800], [CRIMSON, 8], [GOLDEN, 10]],
    [11, 30, 1, [JADE, 500], hours(SAND, 5), [GOLDEN, 5]],
    [31, 100, 1, [JADE, 200], hours(SAND, 3)],
  ],
  {
    saw: '夺宝 ',
    dec_title: '夺宝榜',
    skip: 302901,
    dec: '活动期间按夺宝次数排名，两服同榜。<br/>每期可为数位仙友点赞。活动结束时，排名奖励以邮件送达。',
  },
)

/**
 * Two variants of the week, kept as separate lists so that each gets its own first row with the
 * texts. They differ in two bands: the first place gets 20 CRIMSON or 20 GOLDEN, places 4 to 10
 * get 20 SAND or 20 FLAME. The place in this array later becomes the cycle's id, 1 or 2.
 */
const weekPlaces = [1, 2].map((cycle) =>
  placesOf(
    [
      [1, 1, 400, [GENERAL_PRIZE, 1], [20702043, 1], [JADE, 1500], [cycle === 1 ? CRIMSON : GOLDEN, 20]],
      [2, 2, 320, [20702043, 1], [JADE, 1200], [CRIMSON, 12], [GOLDEN, 20]],
      [3, 3, 240, [20702043, 1], [JADE, 1000], [CRIMSON, 10], [GOLDEN, 15]],
      [4, 10, 1, [JADE, 600], [cycle === 1 ? SAND : FLAME, 20], [GOLDEN, 8]],
      [11, 30, 1, [JADE, 400], hours(SAND, 3)],
      [31, 100, 1, [JADE, 200], hours(BREAK_PILL, 1)],
    ],
    {
      saw: '积分 ',
      dec_title: '本周论道榜',
      skip: WEEK_TARGETS,
      dec: `每期按所得积分排名，两服同榜。<br/>${deeds}。<br/>本期结束时，排名奖励以邮件送达。`,
    },
  ),
)

// ---------------------------------------------------------------- events that come round again and again

/** event -> the least value for the first place */
const LOOPS = { 1: 400, 2: 60, 3: 4000, 13: 80, 15: 60, 17: 60 } as const
/**
 * Five rows for each event, with the second and third limits derived from the first: event 2 asks
 * for 60, 48 and 36, event 3 for 4000, 3200 and 2400. Rounding keeps limits whole if a new value
 * doesn't divide evenly. The same rows fill the Ranking tables of both NewLoopEvents and
 * OneLoopEvents.
 */
const loopPlaces = Object.entries(LOOPS).flatMap(([event, first]) => {
  const bands: readonly (readonly [from: number, to: number, limit: number, ...award_1: ItemPair[]])[] = [
    [1, 1, first, [JADE, 1500], [GOAT_EGG, 20], [GOLDEN, 20]],
    [2, 2, Math.round(first * 0.8), [JADE, 1200], [GOAT_EGG, 15], [GOLDEN, 15]],
    [3, 3, Math.round(first * 0.6), [JADE, 1000], [GOAT_EGG, 12], [GOLDEN, 12]],
    [4, 10, 1, [JADE, 600], [GOAT_EGG, 8]],
    [11, 50, 1, [JADE, 300], hours(BREAK_PILL, 1)],
  ]
  // `id` is the event and `cid` the band. The icon and `skip` stand on the first band only; for
  // the others `false` is spread, which adds nothing.
  return bands.map(([from, to, limit, ...award_1], at) => ({
    id: Number(event),
    cid: at + 1,
    ranking: [from, to] as const,
    limit,
    award_1,
    ...(at === 0 && { screen_icon: uiidOf('RakingActPage'), skip: Number(event) }),
  }))
})

/**
 * The ranking of a server's first seven days. Its limits are levels of the tower, so first place
 * needs level 30, while places 4 to 50 need just one.
 */
const { TowerLogs } = RankEnum.Type
const towerPlaces = [
  { ranking: [1, 1] as const, limit: 30, award_1: [[JADE, 1000] as const, [GOLDEN, 10] as const] },
  { ranking: [2, 2] as const, limit: 25, award_1: [[JADE, 800] as const, [GOLDEN, 8] as const] },
  { ranking: [3, 3] as const, limit: 20, award_1: [[JADE, 600] as const, [GOLDEN, 6] as const] },
  { ranking: [4, 50] as const, limit: 1, award_1: [[JADE, 200] as const] },
]

/** tab of the page with all rankings -> its measure */
const HELP = {
  5: '孵化血蛋的数量',
  7: `${modes.spirits}与${modes.lots}的次数`,
  9: '消耗的灵玉',
  13: '砍伐许愿灵树的次数',
  15: `${modes.powerDraws}的次数`,
  17: `${modes.fairyHunt}的次数`,
} as const
/**
 * One explanation for each tab, keyed by page and tab. The number of likes refers to the Config
 * field that `raceTables` sets, so it needs no second edit here. The joint is a backslash and an n
 * as two characters, not a line break.
 */
const help = Object.entries(HELP).map(([tab, what]) => ({
  id: `${uiidOf('RakingActPage')}#${tab}`,
  name: '规则',
  dec: [
    `1. 活动期间按${what}排名，两服同榜。`,
    '2. 前几名各有最低要求，未达到者顺延至后面的名次。',
    `3. 每榜每期可为${valueIn('Rankingact.Config.good_limit')}位仙友点赞。`,
    '4. 活动结束时，排名奖励以邮件送达。',
  ].join('\\n'),
}))

// ---------------------------------------------------------------- targets

const STEPS = [20, 60, 120, 200, 320, 480, 700] as const
/**
 * One list for each cycle, in the order of the cycles. A third cycle needs a list here as well as
 * its number in the Reach table.
 */
const GIFTS: readonly (readonly ItemPair[])[] = [
  [hours(LING_QI, 1), hours(PILL, 1), hours(BREAK_PILL, 1), [JADE, 100] as const, [GOLDEN, 5] as const],
  [hours(PILL, 1), [FLAME, 5] as const, hours(FRUIT, 1), [JADE, 100] as const, [GOAT_EGG, 5] as const],
]
/**
 * Makes the seven targets of a cycle. The last one of cycle 1, at 700 points, takes the second
 * gift, `hours(PILL, 1)`, with its count times 4, and adds 140 JADE.
 */
const targetsOf = (cycle: number): (PointsRow & { cid: number })[] =>
  STEPS.map((schedule, at) => {
    // `cycle` counts from 1, the array from 0. The cast hides a missing list from the compiler, so
    // a cycle without one would fail on `gifts.length`.
    const gifts = GIFTS[cycle - 1] as readonly ItemPair[]
    // Seven steps share five gifts, so the sixth and seventh start over with the first and second.
    const [code, count] = gifts[at % gifts.length] as ItemPair
    // The factor grows every second step: 1, 1, 2, 2, 3, 3, 4. On the fourth step of either cycle
    // the gift is JADE too, so `together` receives 200 and 80 of the same item.
    const reward1 = together([
      [code, count * (1 + Math.floor(at / 2))],
      [JADE, 20 * (at + 1)],
    ])
    const dec = `${schedule}积分`
    // `richer` works on the finished sum, so the first step's 20 JADE become 30 in the second
    // phase.
    return { id: cycle, cid: at + 1, dec, schedule, reward1, reward2: reward1.map(richer) }
  })

// ---------------------------------------------------------------- everything

const EVENTS = [
  [RUSH, '灯会夺魁榜'],
  [GRAB_RANK, '九霄夺宝榜'],
  [WEEK_RANK, '本周论道榜'],
  [WEEK_TARGETS, '本周目标'],
] as const

/**
 * Gathers everything above. RUSH and GRAB_RANK number their bands by `id` alone; the week's
 * ranking and targets use `id` for the cycle and `cid` for the place within it, so both must count
 * cycles alike.
 */
export const raceTables: readonly TablePart[] = [
  table(
    'ActivityTotal',
    'Activity',
    EVENTS.map(([cid, name1]) => ({ id: hubOf(cid), cid, name1 })),
  ),
  table(
    'RedDot',
    'RedDot',
    Object.values(SawRedConst).map((id) => ({ id })),
  ),
  table('Systemopen', 'Icon', [
    { id: RUSH_HUB, name: '上元花灯', open: RUSH_HUB, icon_pos: 4, sort: 12, after_stage: inTurn(12) },
    {
      id: uiidOf('RakingActPage'),
      name: '冲榜',
      open: uiidOf('RakingActPage'),
      icon_pos: 4,
      sort: 16,
      after_stage: inTurn(16),
    },
  ]),
  table('Systemopen', 'SystemCurrency', [
    ...EVENTS.map(([id]) => ({ id: String(id), title: '活动', currency: [JADE, LING_QI] as const })),
    { id: String(uiidOf('RakingActPage')), currency: [JADE, LING_QI] as const },
  ]),
  table('Systemopen', 'SystemExplain', help),
  table('NewLoopEvents', 'Ranking', loopPlaces),
  table('OneLoopEvents', 'Ranking', loopPlaces),
  fields('Rankingact', 'Config', { good_limit: 1 }),
  table('Rankingact', 'RankingConfig', [
    { id: TowerLogs, open_time: [1, 7], dec: '开服七日内，按试炼塔抵达的层数排名。' },
  ]),
  table(
    'Rankingact',
    'Ranking',
    towerPlaces.map((row, at) => ({ id: TowerLogs, cid: at + 1, ...row })),
  ),
  actTable(RUSH, 'Config', { good_limit: 3, phase: PHASES }),
  actTable(
    RUSH,
    'Ranking',
    rushPlaces.map((row, at) => ({ id: at + 1, ...row })),
  ),
  actTable(GRAB_RANK, 'Config', { good_limit: 3, phase: PHASES }),
  actTable(
    GRAB_RANK,
    'Ranking',
    grabPlaces.map((row, at) => ({ id: at + 1, ...row })),
  ),
  actTable(WEEK_RANK, 'Config', { good_limit: 3, cycle: 1, phase: PHASES }),
  actTable(
    WEEK_RANK,
    'Ranking',
    weekPlaces.flatMap((rows, week) => rows.map((row, at) => ({ id: week + 1, cid: at + 1, ...row }))),
  ),
  actTable(WEEK_TARGETS, 'Config', {
    phase: PHASES,
    skip: String(uiidOf('TaskWin')),
    tips_name: { 1: '本周目标' },
    explain: `${deeds}。<br/>积分与奖励每期更新。`,
    show_way: 1,
    show1: [
      [GOLDEN, 1],
      [GOAT_EGG, 1],
      [JADE, 1],
    ],
    show2: [
      [GOLDEN, 1],
      [GOAT_EGG, 1],
      [JADE, 1],
    ],
  }),
  actTable(WEEK_TARGETS, 'Reach', [1, 2].flatMap(targetsOf)),
]
