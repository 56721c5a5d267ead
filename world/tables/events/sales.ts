// The contents of events that sell and exchange things, and of events that give awards for charges.

import type { ChargeConfigRow, ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, IRON, JADE, PILL, SAND } from '../../../src/app/items/things'
import { actTable, type TablePart, table } from '../../table'
import { uiidOf } from '../../views'
import { goodsFor } from '../commerce/shops'
import { hours } from '../items/hours'
import { CRIMSON, FLAME, GOAT_EGG, GOLDEN } from '../welfare/things'
import { ownOf } from './own'

const [CHAIN, FUND, EXCHANGE] = [200801, 203801, 202201] as const
const COUPON = 20001098
/** the shop of the exchange */
const SHOP = 931

/**
 * The place in this list decides the rest of a pack: its charge id, its jade and the size of its
 * choices.
 */
const CHARGES: readonly Omit<ChargeConfigRow, 'id'>[] = [
  { name: '自选见面礼', money: 0 },
  { name: '自选灵匣', money: 6 },
  { name: '自选宝匣', money: 30 },
  { name: '自选仙匣', money: 68 },
]
/**
 * Both the Charge rows and the recharge_id of the chain take their ids from here, so they cannot
 * drift apart: the four packs get 2008011 to 2008014.
 */
const chargeId = (at: number): number => CHAIN * 10 + at + 1
/**
 * Gives two groups to choose from. The factor is 1, 3, 5 and 7 for the four packs, so the last
 * offers 28 FLAME in the first group and 14 GOLDEN in the second, where the event's own item
 * joins. The first pack keeps only the first group.
 */
const choices = (factor: number, isLast: boolean): readonly ItemPair[][] => [
  [hours(BREAK_PILL, 2 * factor), hours(FRUIT, 2 * factor), [FLAME, 4 * factor]],
  [[GOLDEN, 2 * factor], hours(SAND, 4 * factor), [CRIMSON, factor], ...(isLast ? [ownOf(CHAIN)] : [])],
]

/**
 * The length of this list marks the last day, on which the own item is added. COUPON runs from 3
 * on day 1 to 9 on day 7, 42 in all.
 */
const fundDays = [1, 2, 3, 4, 5, 6, 7]

/**
 * Jade in the chain grows with the square of the step: 60, 240, 540, 960. The exchange refers to
 * its goods by their place in the list counted from one; 10 stands first there, so the event's own
 * item, last in the list, gets order 1. A new good needs a number in that array too.
 */
export const saleTables: readonly TablePart[] = [
  table(
    'Charge',
    'ChargeConfig',
    CHARGES.map((row, at) => ({ ...row, id: chargeId(at), buy_time: 1, recharge_limit_type: 4 })),
  ),
  actTable(
    CHAIN,
    'Materials',
    CHARGES.map((_, at) => ({
      id: at + 1,
      recharge_id: chargeId(at),
      props: [[JADE, 60 * (at + 1) ** 2], hours(PILL, at + 1)],
      material: choices(at * 2 + 1, at + 1 === CHARGES.length).slice(0, at === 0 ? 1 : 2),
    })),
  ),
  actTable(FUND, 'Config', { total: 98, skip: String(uiidOf('VipShopWin')) }),
  actTable(
    FUND,
    'Fund',
    fundDays.map((day) => ({
      id: day,
      name: `基金第${day}日`,
      award: [[COUPON, 2 + day], [JADE, 20 * day], ...(day === fundDays.length ? [ownOf(FUND)] : [])],
      link: String(uiidOf('TaskWin')),
    })),
  ),
  // all goods are limited, because otherwise the badge of the exchange would be lit as long as the player has jade
  goodsFor(SHOP, [
    [GOLDEN, 10, [JADE, 112], { limit: 10, reset_type: 4, discount: 7 }],
    [...hours(FRUIT, 1), [JADE, 28], { limit: 10, reset_type: 4, discount: 7 }],
    [...hours(SAND, 1), [JADE, 28], { limit: 10, reset_type: 4, discount: 7 }],
    [CRIMSON, 10, [JADE, 224], { limit: 3, reset_type: 4, discount: 7 }],
    [FLAME, 4, [JADE, 60], { limit: 10, reset_type: 4 }],
    [...hours(PILL, 1), [JADE, 28], { limit: 10, reset_type: 4, discount: 7 }],
    [GOAT_EGG, 10, [JADE, 168], { limit: 10, reset_type: 4, discount: 7 }],
    [...hours(IRON, 1), [JADE, 28], { limit: 10, reset_type: 4, discount: 7 }],
    [...hours(BREAK_PILL, 1), [JADE, 28], { limit: 10, reset_type: 4, discount: 7, explore: 40 }],
    [...ownOf(EXCHANGE), [JADE, 600], { limit: 1, reset_type: 4 }],
  ]),
  actTable(
    EXCHANGE,
    'Exchange',
    [10, 1, 2, 3, 4, 5, 6, 7, 8, 9].map((good, at) => ({ id: SHOP * 1000 + good, order: at + 1 })),
  ),
]
