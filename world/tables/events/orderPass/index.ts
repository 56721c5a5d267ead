// Tasks of each day and in chains, and a pass that their tokens raise.

import type { ItemPair } from '../../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, JADE, LING_QI, PILL, SAND } from '../../../../src/app/items/things'
import type { RafterConfig } from '../../../../src/events/themed/orderPass/RafterModel'
import { BAG_TYPE } from '../../../../src/items/BagEnum'
import { together } from '../../../rewards'
import { actTable, type TablePart, table } from '../../../table'
import { uiidOf } from '../../../views'
import { goodsFor } from '../../commerce/shops'
import { DONE_IN } from '../../deedViews'
import { hourOr, hours } from '../../items/hours'
import { DEEDS } from '../../orders'
import { CRIMSON, GOLDEN } from '../../welfare/things'
import { announce } from '../announce'
import { DRAW_SHOP, tokenOf } from '../draws/pools'
import { ownOf } from '../own'

export const ORDER_PASS = 300301
export const PASS_TOKEN = tokenOf(3)
const CHARGE = 250050
/** the place among the event's goods, and the number of tokens in one purchase */
const [GOODS, BUNDLE] = [3, 10]
const [LEVELS, LAST_FREE, TOKENS_A_LEVEL] = [20, 19, 20]
const SHOWCASE = 60110070
/** chains count beside the tasks of days: their numbers lie above all ids */
const FIRST_CHAIN = 501

type Deed = keyof typeof DEEDS

/** The tasks of each day, which count from that day on. */
const days: readonly { readonly [deed in Deed]?: number }[] = [
  { login: 1, income: 2, waves: 2, amass: 1 },
  { login: 1, things: 3, torch: 1, dungeons: 2 },
  { login: 1, income: 4, waves: 4, jade: 100 },
  { login: 1, amass: 3, duels: 2, eggs: 5 },
  { login: 1, things: 8, dungeons: 4, waves: 6 },
  { login: 1, income: 6, torch: 3, jade: 300 },
  { login: 1, duels: 4, dungeons: 6, waves: 8 },
]
/** chains of tasks that last for the whole event */
const chains: readonly (readonly [deed: Deed, ...targets: number[]])[] = [
  ['income', 3, 10, 20, 40],
  ['waves', 3, 10, 18, 25],
  ['dungeons', 3, 10, 25],
]

function taskOf(deed: Deed, target: number, tokens: number) {
  const [measure, dec, item, count] = DEEDS[deed]
  return {
    measure,
    target,
    link: String(uiidOf(DONE_IN[measure])),
    dec: dec.replace('{0}', String(target)),
    award: [[PASS_TOKEN, tokens], hourOr(item, count)] as readonly ItemPair[],
  }
}

export const passTasks = [
  ...days.flatMap((deeds, at) =>
    Object.entries(deeds).map(([deed, target]) => ({ day: at + 1, ...taskOf(deed as Deed, target, 10) })),
  ),
  ...chains.flatMap(([deed, ...targets], at) =>
    targets.map((target) => ({ day: 0, quest: FIRST_CHAIN + at, ...taskOf(deed, target, 15) })),
  ),
].map((task, at) => ({ id: at + 1, ...task }))

const free: readonly ItemPair[] = [hours(LING_QI, 1), hours(PILL, 1), [JADE, 60], hours(BREAK_PILL, 1)]
const paid: readonly ItemPair[] = [[JADE, 120], [GOLDEN, 4], hours(FRUIT, 1), hours(SAND, 3), [CRIMSON, 3]]
const levels = Array.from({ length: LEVELS }, (_, at) => ({
  id: at + 1,
  exp: TOKENS_A_LEVEL * (at + 1),
  // every fourth level has awards only for buyers of the pass
  ...(at % 4 !== 3 && { free_award: [at + 1 === LAST_FREE ? ownOf(ORDER_PASS) : free[at % free.length]] }),
  pay_award: together([at + 1 === LEVELS ? [SHOWCASE, 1] : (paid[at % paid.length] as ItemPair), [JADE, 4 + 4 * at]]),
}))

const config: RafterConfig = {
  property: PASS_TOKEN,
  token: CHARGE,
  restrict: 2,
  show: SHOWCASE,
  entrance: 51000354,
  explain: [
    '活动共七日，每日开放新任务，完成即得奖励与云游令；另有长程任务，贯穿始终。',
    '云游令累积可提升战令等级，逐级领取好礼；解锁战令后，另得进阶之礼。',
    '活动结束时，任务、战令与云游令一并清零；已完成的任务与已达成的战令等级，未领取的好礼以邮件送达。',
  ].join('<br/>'),
}

const enough = levels.at(-1)?.exp ?? 0

export const orderPassTables: readonly TablePart[] = [
  ...announce([{ id: ORDER_PASS, name: '云游战令', explain: config.explain, costs: [JADE, PASS_TOKEN] }]),
  actTable(ORDER_PASS, 'Config', config),
  actTable(
    ORDER_PASS,
    'Rafter',
    passTasks.map(({ measure: _, ...task }) => task),
  ),
  actTable(ORDER_PASS, 'RafterToken', levels),
  table('Charge', 'ChargeConfig', [{ id: CHARGE, name: '云游战令', money: 68, buy_time: 1, recharge_limit_type: 4 }]),
  table('Prop', 'Prop', [
    {
      id: PASS_TOKEN,
      name: '云游令',
      quality: 4,
      dec: '云游途中所得，积满可提升战令。活动结束时收回。',
      icon: PASS_TOKEN,
      mark: BAG_TYPE.CONSUMABLE,
      activity_id: ORDER_PASS,
      jump_link: String(ORDER_PASS),
      shop_id: DRAW_SHOP * 1000 + GOODS,
    },
  ]),
  // no shop that is always open: a token that is taken back must not be sold between two rounds
  goodsFor(DRAW_SHOP, [[PASS_TOKEN, BUNDLE, [JADE, 60], { enough, once_limit: Math.ceil(enough / BUNDLE) }]], GOODS),
]
