// The golden egg of a server's first days: quests that let it grow, its grades, and the pack with the hammer.

import type { ItemPair } from '../../../src/app/cfg/rows'
import { JADE } from '../../../src/app/items/things'
import type { ViewName } from '../../../src/app/registry'
import type { EggQuest } from '../../../src/events/egg/JinDanModel'
import type { Measure } from '../../measures'
import { newest } from '../../servers'
import { fields, type TablePart, table } from '../../table'
import { SIDE_THINGS, uiidOf } from '../../views'
import { JADE_A_YUAN } from '../commerce/spirit'

/** experience, hammer, savings */
export const [DEW, HAMMER, SAVINGS] = [20001073, 20001074, 20001075] as const
export const PACK = 690_101
/** The newest server's first day in this world: no player can be there earlier. */
const FIRST = newest.open_days
const DAYS = [1, 2, 3]
/** days of the server on which the egg grows, and on which it can be opened */
export const TIMES = [
  [FIRST, FIRST + 2],
  [FIRST + 3, FIRST + 5],
] as const
export const GRADES: readonly { readonly id: number; readonly experience?: number; readonly rebate: number }[] = [
  { id: 1, experience: 100, rebate: 2 },
  { id: 2, experience: 160, rebate: 3 },
  { id: 3, rebate: 4 },
]

/** [measure, text, view in which it is done, targets of the three days] */
const KINDS: readonly (readonly [Measure, string, ViewName, readonly [number, number, number]])[] = [
  ['logins', '今日登录', 'TaskWin', [1, 1, 1]],
  ['income', '领取{0}次挂机收益', 'ExploreAwardWin', [2, 3, 4]],
  ['waves', '击退{0}波来敌', 'ExplorePage', [10, 20, 30]],
  ['amass', '聚灵{0}次', 'JulingWin', [1, 2, 2]],
  ['partnerLevels', '任意异兽升级{0}次', 'PartnerMainWin', [5, 10, 20]],
  ['jade', '消耗{0}灵玉', 'ShopWin', [60, 120, 200]],
]
export interface CountedQuest extends EggQuest {
  readonly measure: Measure
}
export const QUESTS: readonly CountedQuest[] = DAYS.flatMap((day) =>
  KINDS.map(([measure, dec, view, targets], at) => ({
    id: 10 * day + at,
    day: FIRST + day - 1,
    measure,
    dec,
    target: targets[day - 1] ?? 1,
    link: String(uiidOf(view)),
    award: [
      [DEW, 10 + 3 * at],
      [SAVINGS, 3],
    ] as const,
  })),
)

const YUAN = 30
/** The jade that the money buys anywhere. The savings come on top: with the quests of all days, at the last grade, as much again. */
export const PACK_JADE = YUAN * JADE_A_YUAN
const props: readonly ItemPair[] = [
  [HAMMER, 1],
  [JADE, PACK_JADE],
  [SAVINGS, 20],
]

const THINGS = [
  [DEW, '金露', 4, '浇于金蛋之上，蛋便长大一分。'],
  [HAMMER, '金锤', 6, '砸开金蛋，只此一击。'],
  [SAVINGS, '蛋中存玉', 5, '存于金蛋之中，砸开时成倍返还灵玉。活动结束时收回。'],
] as const

export const goldenEggTables: readonly TablePart[] = [
  fields('Rankingact', 'Config', {
    time: TIMES,
    recharge_id: PACK,
    prop: DEW,
    prop_1: HAMMER,
    prop_2: SAVINGS,
  }),
  table(
    'Rankingact',
    'EggQuest',
    QUESTS.map(({ measure: _, ...row }) => row),
  ),
  table('Rankingact', 'GoldenEgg', GRADES),
  table('Charge', 'ChargeConfig', [
    { id: PACK, name: '金锤礼包', money: YUAN, buy_time: 1, recharge_limit_type: 4, props },
  ]),
  table(
    'Prop',
    'Prop',
    THINGS.map(([id, name, quality, dec]) => ({ id, name, quality, dec, icon: id, mark: 1001 })),
  ),
  table('RedDot', 'RedDot', [{ id: 702023, system_id: SIDE_THINGS }]),
  table('Systemopen', 'Icon', [
    // the tutorial's egg flies to this very icon
    { id: 2336, name: '金蛋', open: uiidOf('JinDanWin'), icon_pos: 4, sort: 4, red_dot: 702023 },
  ]),
  table('Systemopen', 'SystemCurrency', [{ id: String(uiidOf('JinDanWin')), currency: [JADE, SAVINGS] as const }]),
]
