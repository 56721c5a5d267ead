// Events that exchange things: the shop of the week, and the palace whose floors open one after the other.
import { BREAK_PILL, FRUIT, IRON, JADE, LING_QI, PILL, SAND } from '../../../../src/app/items/things'
import type { WeekExchangeRow } from '../../../../src/events/things/exchange/Yunying37Model'
import type { LayerGoods } from '../../../../src/events/things/exchange/Yunying58model'
import { actTable, type TablePart } from '../../../table'
import { goodsFor } from '../../commerce/shops'
import { hours } from '../../items/hours'
import { BEST_EGG, CRIMSON, FLAME, GOAT_EGG, GOLDEN, HORN_EGG } from '../../welfare/things'
import { announce } from '../announce'
import { drawToken, tokenOf } from '../draws/pools'
import { ownOf } from '../own'

export const WEEK_SHOP = 2503701
export const LAYER_SHOP = 1205801
export const WEEK_JADE = tokenOf(37)
export const PEARL = tokenOf(58)

const EVER = 4
/**
 * more is spread last, so it can add fields or replace the two before it: most(3, { discount: 8 })
 * gives limit 3, reset_type 4 and discount 8.
 */
const most = (limit: number, more: object = {}) => ({ limit, reset_type: EVER, ...more })

// ---------------------------------------------------------------- the week

const WEEK_GOODS = 937
/**
 * WEEKS names these goods by their place counted from one, so add new ones at the end; one put in
 * the middle would shift the goods of both weeks.
 */
const week = goodsFor(WEEK_GOODS, [
  [GOLDEN, 10, [WEEK_JADE, 8], most(10)],
  [...hours(BREAK_PILL, 1), [WEEK_JADE, 3], most(20)],
  [CRIMSON, 10, [WEEK_JADE, 24], most(3, { discount: 8 })],
  [...hours(FRUIT, 4), [WEEK_JADE, 6], most(10)],
  [...hours(LING_QI, 2), [WEEK_JADE, 5], most(10)],
  [...hours(SAND, 6), [WEEK_JADE, 10], most(10, { open_day: 3 })],
  [GOAT_EGG, 10, [WEEK_JADE, 12], most(5, { explore: 40 })],
  [BEST_EGG, 5, [WEEK_JADE, 60], most(1, { open_day: 5, discount: 5 })],
  // of the later days, and of every other week
  [GOLDEN, 30, [WEEK_JADE, 20], most(5, { discount: 8 })],
  [CRIMSON, 20, [WEEK_JADE, 50], most(3)],
  [...hours(IRON, 2), [WEEK_JADE, 4], most(20)],
  [HORN_EGG, 10, [WEEK_JADE, 10], most(10)],
  [FLAME, 5, [WEEK_JADE, 6], most(20)],
  [...hours(PILL, 2), [WEEK_JADE, 5], most(10)],
  [ownOf(202101)[0], 10, [WEEK_JADE, 12], most(4)],
])
/**
 * Here at counts from one, unlike an array index: good 1 is 937001 and good 15 is 937015.
 */
const goodsId = (at: number): number => WEEK_GOODS * 1000 + at

/** goods of the first days, and of the later ones */
const WEEKS: readonly (readonly (readonly [first: number, later: number])[])[] = [
  [
    [1, 9],
    [2, 2],
    [3, 10],
    [4, 4],
    [5, 5],
    [6, 6],
    [7, 7],
    [8, 8],
    [13, 13],
    [15, 15],
  ],
  [
    [11, 11],
    [12, 12],
    [13, 13],
    [14, 14],
    [3, 10],
    [1, 9],
    [5, 5],
    [8, 8],
    [2, 2],
    [4, 4],
  ],
]
/**
 * Makes one row for each place in each week, with cid and order starting again at 1. In the first
 * week place 1 has [1, 9], so its reward is 937001, ten GOLDEN for 8, and its reward1 is 937009,
 * thirty for 20. A pair of equal numbers keeps its good through the week.
 */
const places: readonly (WeekExchangeRow & { id: number })[] = WEEKS.flatMap((rows, cycle) =>
  rows.map(([first, later], at) => ({
    id: cycle + 1,
    cid: at + 1,
    order: at + 1,
    reward: goodsId(first),
    reward1: goodsId(later),
  })),
)

// ---------------------------------------------------------------- the palace

const PALACE_GOODS = 938
/** looks that only this event sells */
const [STAR_PAPER, DRAGON_FRAME] = [20707114, 20705007]
const FLOOR = 4
/**
 * The order decides the floor: each group of four is one, from the lowest up, so a good moved
 * across a gap changes its floor and its id.
 */
const palace = goodsFor(PALACE_GOODS, [
  [...hours(PILL, 1), [PEARL, 4], most(20)],
  [...hours(BREAK_PILL, 1), [PEARL, 5], most(20)],
  [...hours(LING_QI, 2), [PEARL, 5], most(10)],
  [...hours(IRON, 2), [PEARL, 4], most(20)],

  [...hours(FRUIT, 4), [PEARL, 8], most(15)],
  [FLAME, 4, [PEARL, 8], most(15)],
  [HORN_EGG, 10, [PEARL, 15], most(10)],
  [JADE, 30, [PEARL, 10], most(10)],

  [...hours(SAND, 12), [PEARL, 18], most(10)],
  [GOLDEN, 20, [PEARL, 15], most(10)],
  [GOAT_EGG, 20, [PEARL, 30], most(5)],
  [STAR_PAPER, 1, [PEARL, 120], most(1)],

  [CRIMSON, 20, [PEARL, 45], most(5)],
  [GOLDEN, 100, [PEARL, 60], most(5)],
  [BEST_EGG, 5, [PEARL, 80], most(3)],
  [DRAGON_FRAME, 1, [PEARL, 200], most(1)],
])
/**
 * With at 5 the good is 938006 on layer 2, since 5 / 4 rounds down to 1. order runs on over all 16
 * goods and does not start again on each floor.
 */
const floors: readonly LayerGoods[] = Array.from({ length: 4 * FLOOR }, (_, at) => ({
  id: PALACE_GOODS * 1000 + at + 1,
  layer: Math.floor(at / FLOOR) + 1,
  order: at + 1,
}))

/**
 * The phases split the seven days into 1 to 3 and 4 to 7, matching reward and reward1 in the
 * places. condition_1 has one number for each of the four floors, starting with 0 for the first,
 * so another floor needs another number.
 */
export const exchangeTables: readonly TablePart[] = [
  ...announce([
    {
      id: WEEK_SHOP,
      name: '七日兑宝',
      costs: [JADE, WEEK_JADE],
      explain: '以兑宝玉珏换取奇珍，每期货物不同，后几日另有好物上架。兑换次数于活动结束时清零。',
    },
    {
      id: LAYER_SHOP,
      name: '龙宫宝阁',
      costs: [JADE, PEARL],
      explain: '以东海珍珠换取龙宫藏宝。在一层消费足够的珍珠，即可登上更高一层。',
    },
  ]),
  ...drawToken(WEEK_SHOP, { name: '兑宝玉珏', dec: '七日之内，以珏易宝。', price: 10 }),
  ...drawToken(LAYER_SHOP, { name: '东海珍珠', dec: '龙宫通行之宝，每颗皆有月华。', price: 10 }),
  week,
  palace,
  actTable(WEEK_SHOP, 'Config', {
    phase: [
      [1, 3],
      [4, 7],
    ],
  }),
  actTable(WEEK_SHOP, 'Exchange', places),
  actTable(LAYER_SHOP, 'Config', { condition_1: [0, 60, 150, 300] }),
  actTable(LAYER_SHOP, 'Exchange1', floors),
]
