/*
 * Builds the auction's rows from short lists: goods, log texts, tips, badges and the icon that
 * leads to its page. A thing's place in GOODS gives both its id and its sort, so an insertion in
 * the middle shifts those of all goods after it. tablesOf turns the whole object into table parts.
 */
import type { ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, IRON, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import { tablesOf } from '../../table'
import { uiidOf } from '../../views'
import { hours } from '../items/hours'

/** thing, kind, first price, price for an immediate purchase */
const GOODS: readonly (readonly [ItemPair, kind: number, first: number, fixed: number])[] = [
  [hours(BREAK_PILL, 7), 1, 80, 280],
  [hours(FRUIT, 10), 1, 100, 400],
  [hours(SAND, 13), 1, 120, 500],
  [[20115003, 10], 2, 50, 200],
  [[20115004, 10], 2, 100, 400],
  [[20115005, 5], 2, 150, 600],
  [[20001004, 30], 3, 100, 380],
  [hours(PILL, 6), 4, 60, 240],
  [hours(LING_QI, 5), 5, 40, 120],
  [hours(IRON, 6), 6, 60, 240],
]

/**
 * The place gives the id, from 1, so the order counts. {0} is the thing; texts about others have
 * the buyer in {1} and the price in {2}, those that begin with 你 have the price in {1}.
 */
const LOGS = ['{1}以{2}玉拍得{0}', '你以{1}玉拍得{0}', '{1}以一口价{2}玉买下{0}', '你以一口价{1}玉买下{0}']

export const AuctionTip = { priceChanged: 901291, gone: 901292, enough: 901294 } as const

/**
 * The badges have no system_id, so badgeRules looks for a rule through the icon whose red_dot is
 * 703002; the two lower badges reach it by their parent.
 */
export const auctionTables = tablesOf({
  Auction: {
    Config: { start_time: 0, end_time: 235_959 },
    Commodity: GOODS.map(([item, classify, first, fixed], at) => ({
      id: at + 1,
      item,
      price: [JADE, first] as const,
      price_add: 0.1,
      fixed_price: [JADE, fixed] as const,
      classify,
      sort: at + 1,
    })),
    Log: LOGS.map((dec, at) => ({ id: at + 1, dec })),
  },
  Tips: {
    Tips: [
      { id: AuctionTip.priceChanged, tips_type: [1], dec: '价格已变，请重新出价' },
      { id: AuctionTip.gone, tips_type: [1], dec: '此物已售出或下架' },
      { id: AuctionTip.enough, tips_type: [1], dec: '此物每日限得一份，明日再来' },
    ],
  },
  RedDot: {
    RedDot: [{ id: 703002 }, ...[70300201, 70300202].map((id) => ({ id, parent: [703002] }))],
  },
  Systemopen: {
    Icon: [{ id: 2170, name: '云海拍卖', open: uiidOf('AuctionPage'), icon_pos: 2, sort: 12, red_dot: 703002 }],
  },
})
