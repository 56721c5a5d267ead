// The treasure that guilds carry home, and its awards.

import type { ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import { GuildTransVal } from '../../../src/guild/escort/rules'
import type { CarryConfig } from '../../../src/guild/escort/tables'
import { BAG_TYPE } from '../../../src/items/BagEnum'
import { tablesOf } from '../../table'
import { opensAfter, uiidOf } from '../../views'
import { hours } from '../items/hours'

const EGG = 20115003
/** opens a box of the treasure house */
export const KEY = 20302901
const DROPS = 20129000
const { Red } = GuildTransVal
/** the last band includes all lower places */
const LAST = 99_999
/** on these days guilds of two servers meet */
const WEEKEND = [6, 7]
/** behind this stage; guilds open behind the tenth */
const STAGE = 12

export const EscortTip = {
  started: 900517,
  givenUp: 900518,
  gone: 900519,
  replaced: 900520,
  closed: 900521,
  /** refusals */
  noTries: 900561,
  carrying: 900562,
  ofMate: 900563,
  coolDown: 900564,
  noBox: 900565,
  tooFar: 900566,
  noTreasure: 900567,
  refreshed: 900568,
  /** tips that roll over all pages */
  robbed: 900571,
  arrived: 900572,
  /** lines of the escort's channel */
  heardRobbed: 900573,
} as const

const TOAST = [1]
const ROLLS = [5]
/** good news */
const ROLLS_GOLDEN = [5, 7]

const TIPS: readonly (readonly [id: number, dec: string, ways: readonly number[]])[] = [
  [EscortTip.started, '{0}已带着宝箱上路', TOAST],
  [EscortTip.givenUp, '宝箱已停在路上', TOAST],
  [EscortTip.gone, '宝箱已被{0}运走', TOAST],
  [EscortTip.replaced, '此处换了新的宝箱', TOAST],
  [EscortTip.closed, '护宝已结束', TOAST],
  [EscortTip.noTries, '今日护宝次数已用尽', TOAST],
  [EscortTip.carrying, '一次只能护送一只宝箱', TOAST],
  [EscortTip.ofMate, '同门正在护送，不可抢夺', TOAST],
  [EscortTip.coolDown, '刚放弃护送，{0}后才可再次出发', TOAST],
  [EscortTip.noBox, '宝箱已不在原处', TOAST],
  [EscortTip.tooFar, '今日不可前往他服宗门', TOAST],
  [EscortTip.noTreasure, '宝库中没有宝箱', TOAST],
  [EscortTip.refreshed, '{0}后才可再次刷新', TOAST],
  [EscortTip.robbed, '{0}夺走了宗门的宝箱！', ROLLS],
  [EscortTip.arrived, '{0}将宝箱送入宗门宝库！', ROLLS_GOLDEN],
  [EscortTip.heardRobbed, '{0}的<color=#b0470e>{1}</color>夺走了{2}的{3}！', TOAST],
]

/** kinds of log entries about a box or a guild */
export const EscortLog = {
  started: 1,
  givenUp: 2,
  home: 3,
  taken: 4,
  robbed: 5,
  defended: 6,
  away: 7,
  looted: 8,
} as const

/** marks beside a line: on its way, home, taken, defended */
const Mark = { way: 1, home: 2, taken: 3, defended: 4 } as const

const LOG: readonly (readonly [id: number, title: number, dec: string])[] = [
  [EscortLog.started, Mark.way, '{0}护送{1}启程'],
  [EscortLog.givenUp, Mark.way, '{0}放弃护送{1}'],
  [EscortLog.home, Mark.home, '{0}将{1}送回宗门'],
  [EscortLog.taken, Mark.taken, '{0}悄悄搬走了{1}'],
  [EscortLog.robbed, Mark.taken, '{0}击败{1}，夺下{2}'],
  [EscortLog.defended, Mark.defended, '{0}击退{1}，保住{2}'],
  [EscortLog.away, Mark.taken, '{0}将{1}运出领地'],
  [EscortLog.looted, Mark.taken, '{0}从这里夺得{1}'],
]

/** the box of each kind, and its form in the treasure house; later kinds are rarer */
const KINDS = [
  ['青木宝箱', '青木匣'],
  ['白玉宝箱', '白玉匣'],
  ['紫金宝箱', '紫金匣'],
  ['龙纹宝箱', '龙纹匣'],
] as const
const LEVELS = [1, 2, 3] as const

/** Heavier boxes take longer, and so does every further one of a day. */
const typeOf = (kind: number, level: number) => ({
  id: kind,
  cid: level,
  name: KINDS[kind - 1]?.[0] ?? '',
  add_box_name: KINDS[kind - 1]?.[1] ?? '',
  carry_time: [480, 600, 720, 900].map((seconds) => seconds + 60 * (kind - 1)),
  point: 10 * kind + 5 * level,
})

const config: CarryConfig = {
  carry_length: 1000,
  carry_num: 4,
  waive_dec: {
    1: '首趟护宝：精神抖擞，脚程最快',
    2: '二趟护宝：热身已毕，稳步前行',
    3: '三趟护宝：略感疲惫，脚程稍缓',
    4: '四趟护宝：力竭神疲，慢行为上',
  },
  waive_time: [60, 120, 300, 600],
  extra_add: 0.2,
  show_icon: JADE,
  refresh_time: 60,
  start_time: '0030',
  over_time: '2330',
  weekday: Object.fromEntries([1, 2, 3, 4, 5, 6, 7].map((day) => [day, 1])),
  rank: [
    [1, 1],
    [2, 2],
    [3, 3],
    [4, LAST],
  ],
  rank_1: [
    [1, 1],
    [2, 2],
    [3, 3],
    [4, 10],
    [11, LAST],
  ],
  transport_cost: [JADE, 1],
  treasury_cost: [KEY, 1],
  treasury_use_id: [1, 2, 3, 4].map((kind) => DROPS + kind),
  treasury_limit: [60, 40, 30, 20],
}

/** the contents of boxes with their weights, by kind */
const TREASURES = [
  [
    [hours(LING_QI, 1), 60],
    [hours(PILL, 1), 30],
    [[JADE, 10], 10],
  ],
  [
    [hours(LING_QI, 1), 40],
    [hours(BREAK_PILL, 1), 40],
    [[JADE, 20], 20],
  ],
  [
    [hours(BREAK_PILL, 1), 50],
    [hours(FRUIT, 1), 30],
    [[JADE, 40], 20],
  ],
  [
    [hours(FRUIT, 1), 40],
    [hours(SAND, 1), 30],
    [[JADE, 80], 25],
    [[EGG, 1], 5],
  ],
] as const

/** jade and keys for places */
const prizes = (id: number, list: readonly (readonly [jade: number, keys: number])[]) =>
  list.map(([jade, keys], at) => ({
    id,
    cid: at + 1,
    rank_award: [
      [JADE, jade],
      [KEY, keys],
    ] as const,
  }))

const task = (number: number, award: readonly ItemPair[]) => ({
  id: number,
  number,
  dec: '今日完成{0}次护宝',
  award,
})

export const escortTables = tablesOf({
  GuildCarry: {
    Config: config,
    CarryType: KINDS.flatMap((_, at) => LEVELS.map((level) => typeOf(at + 1, level))),
    CarryLog: LOG.map(([id, title, dec]) => ({ id, title, dec })),
    CarryRanking: [
      ...prizes(1, [
        [80, 4],
        [60, 3],
        [40, 2],
        [20, 1],
      ]),
      ...prizes(2, [
        [150, 5],
        [120, 4],
        [90, 3],
        [60, 2],
        [30, 1],
      ]),
    ],
    Task: [
      task(1, [[KEY, 1]]),
      task(2, [hours(LING_QI, 1), [KEY, 1]]),
      task(3, [hours(BREAK_PILL, 1), [KEY, 1]]),
      task(4, [
        [JADE, 40],
        [KEY, 2],
      ]),
    ],
  },
  Prop: {
    Prop: [
      {
        id: KEY,
        name: '宝库钥匙',
        quality: 4,
        icon: KEY,
        mark: BAG_TYPE.CONSUMABLE,
        dec: '可开启宗门宝库中的一只宝箱。护宝任务与护宝排名可得。',
        jump_link: String(uiidOf('GuildTreasureWin2')),
      },
    ],
    Drop: TREASURES.map((things, at) => ({
      id: DROPS + at + 1,
      drop_rule: 2,
      drop_list_c: things.map(([[code]]) => code),
      drop_rate: things.map(([, rate]) => rate),
      drop_num: things.map(([[, count]]) => count),
    })),
  },
  Tips: {
    Tips: TIPS.map(([id, dec, tips_type]) => ({ id, dec, tips_type })),
  },
  City: {
    WeeklyCalendar: [
      {
        id: 9,
        name: '跨服护宝',
        type: 2,
        time: [3000, 233000],
        module: uiidOf('GuildTransPage'),
        day: WEEKEND,
        reward_show: [
          [JADE, 1],
          [KEY, 1],
        ],
      },
    ],
  },
  RedDot: {
    RedDot: [
      { id: Red.all, parent: [7000, 7006] },
      ...[Red.carry, Red.records, Red.robbed, Red.task, Red.treasure].map((id) => ({ id, parent: [Red.all] })),
    ],
  },
  Systemopen: {
    SystemOpen: [opensAfter('GuildTransPage', STAGE)],
    SystemCurrency: [{ id: uiidOf('GuildTransPage'), currency: [JADE, KEY] }],
    Icon: [
      { id: 1790, name: '宗门护宝', open: uiidOf('GuildTransPage'), icon_pos: 2, sort: 13, red_dot: Red.all },
      // among today's activities; this number means that a guild is needed
      { id: 516, name: '跨服护宝', open: uiidOf('GuildTransPage'), icon_pos: 9, sort: 5 },
    ],
  },
})
