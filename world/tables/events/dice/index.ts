// The board of dice: a ring of cells and their events, a shop that opens for a while, and the cards.

import type { ItemPair } from '../../../../src/app/cfg/rows'
import { ShopEnum } from '../../../../src/app/items/ShopEnum'
import { BREAK_PILL, FRUIT, JADE, PILL, SAND } from '../../../../src/app/items/things'
import {
  BIG,
  type CellRow,
  type IncidentRow,
  Incidents,
  LabaDiceVal,
} from '../../../../src/events/themed/dice/LabaDiceModel'
import { actTable, type TablePart, table } from '../../../table'
import { goodsFor } from '../../commerce/shops'
import { hours } from '../../items/hours'
import { BEST_EGG, CRIMSON, DIVINE_BOX, FLAME, GLASS, GOAT_EGG, GOLDEN, HORN_EGG, SOUL_BOX } from '../../welfare/things'
import { announce } from '../announce'
import { drawToken, odds, tokenOf } from '../draws/pools'
import { ownOf } from '../own'

export const DICE = 501601
export const DICE_TARGETS = 501401
export const DICE_TOKEN = tokenOf(16)
const HIGH = 116
export const HIGH_DICE = tokenOf(HIGH)
/** the tickets of a player who is new to the board */
export const FIRST_TICKETS = 2
const OPEN_TEN = 10
const MINUTES = 30

/** why the world refuses something on the board */
export const DiceTip = { noTicket: 902421, shopGone: 902422 } as const

const { normal, shop, juan } = LabaDiceVal.EventType

const ring: readonly (ItemPair | number)[] = [
  [JADE, 20],
  hours(PILL, 1),
  normal,
  hours(BREAK_PILL, 1),
  juan,
  [GLASS, 1],
  [GOLDEN, 1],
  normal,
  [FLAME, 3],
  hours(FRUIT, 1),
  shop,
  [JADE, 40],
  normal,
  hours(SAND, 1),
  juan,
  hours(PILL, 1),
  [HORN_EGG, 1],
  normal,
  [GLASS, 1],
  juan,
]
const cells: readonly CellRow[] = ring.map((cell, at) =>
  typeof cell === 'number' ? { id: at + 1, incident: cell } : { id: at + 1, award: [cell] },
)

// ---------------------------------------------------------------- events on cells

const tales: readonly (readonly [weight: number, dec: string, award?: ItemPair])[] = [
  [20, '亭中老翁邀你对弈一局，临别以{0}相赠。', [JADE, 60]],
  [20, '溪边白鹤衔来一枚锦囊，内有{0}。', hours(FRUIT, 1)],
  [15, '石壁忽开一线，你探手入内，取得{0}。', [GOLDEN, 2]],
  [15, '樵夫柴担里藏着宝光，他笑着分你{0}。', hours(SAND, 1)],
  [20, '路遇丹童打翻药篓，你帮他拾起，得了{0}。', hours(PILL, 1)],
  [10, '山雨忽来，你在檐下听了一夜雨声，心境澄明。'],
]

const cards: readonly ItemPair[] = [
  [JADE, 60],
  [GOLDEN, 2],
  hours(SAND, 1),
  hours(FRUIT, 1),
  [FLAME, 8],
  hours(BREAK_PILL, 1),
  hours(PILL, 1),
  [GLASS, 3],
  [HORN_EGG, 2],
]

const big: readonly (readonly [award: ItemPair, quantity: number])[] = [
  [[GOLDEN, 10], 3],
  [hours(SAND, 7), 3],
  [[GOAT_EGG, 8], 3],
  [hours(FRUIT, 7), 3],
  [ownOf(DICE), 3],
  [[CRIMSON, 10], 2],
  [[BEST_EGG, 3], 2],
  [[GOLDEN, 25], 2],
  [[DIVINE_BOX, 1], 1],
  [[SOUL_BOX, 1], 1],
  [[CRIMSON, 20], 99],
]
/** number of big awards won -> the awards that can be chosen from then on */
const tiers = { 0: [1, 2, 3, 4, 5], 2: [6, 7, 8], 5: [9, 10, 11] } as const

const wares: Parameters<typeof goodsFor>[1] = [
  [DICE_TOKEN, 3, [JADE, 120], { limit: 5, discount: 7 }],
  [HIGH_DICE, 1, [JADE, 100], { limit: 2, discount: 5 }],
  [GOLDEN, 20, [JADE, 200], { limit: 3, discount: 6 }],
  [...hours(SAND, 10), [JADE, 360], { limit: 3, discount: 6 }],
  [...hours(PILL, 1), [JADE, 40], { limit: 10 }],
  [...hours(BREAK_PILL, 1), [JADE, 30], { limit: 2 }],
  [CRIMSON, 20, [JADE, 400], { limit: 2, discount: 6, explore: 60 }],
  [GOAT_EGG, 20, [JADE, 300], { limit: 2, explore: 30, open_day: 3 }],
  [BEST_EGG, 5, [JADE, 800], { limit: 1, discount: 8, explore: 90, open_day: 9 }],
]
const FIRST_GOODS = 1000 * ShopEnum.ID.Dice + 1

const incidents: readonly (IncidentRow & { readonly weight?: number })[] = [
  ...tales.map(([weight, dec, award], at) => ({
    id: Incidents.normal,
    cid: at + 1,
    dec,
    weight,
    award: award ? [award] : [],
  })),
  ...wares.map((_, at) => ({ id: Incidents.shop, cid: at + 1, product: FIRST_GOODS + at })),
  ...cards.map((award, at) => ({ id: Incidents.card, cid: at + 1, award: [award] })),
  { id: Incidents.card, cid: cards.length + 1, feature: BIG },
  ...big.map(([award, quantity], at) => ({ id: Incidents.big, cid: at + 1, award: [award], quantity })),
]

// ---------------------------------------------------------------- help texts

const percent = (share: number): string => `${Number((100 * share).toFixed(2))}%`
const talesOdds = odds(
  tales.map(([weight, , award], at) => ({
    id: at + 1,
    weight,
    ...(award ? { award: award[0], award_num: award[1] } : { name: '听雨一夜' }),
  })),
)

const explain = [
  '每次投掷消耗一枚乾坤骰，按所得点数沿棋盘前行，停在何处便得何处之物。活动期间每日首次登录赠十二枚乾坤骰、一枚如意骰。',
  `乾坤骰六面各${percent(1 / 6)}；如意骰的点数由你选定。累计投掷${OPEN_TEN}枚后，持有十枚乾坤骰时可一次投掷十枚。`,
  `停在商铺格，限时商店开张${MINUTES}分钟，货物重新上架。`,
  '停在翻牌格得一张翻牌券，首次参与另赠两张。先设定大奖，再以翻牌券翻牌。',
  `每组${cards.length + 1}张牌，每次翻牌从尚未翻出的奖品中等概率得其一，首次翻牌得大奖的概率为${percent(1 / (cards.length + 1))}，翻至最后一张必得。`,
  '赢得大奖后重新布牌；赢得的大奖越多，可选的大奖越好。',
  '活动结束时剩余的翻牌券自动翻牌，所得以邮件送达。',
].join('<br/>')

const steps: readonly (readonly [points: number, ...reward: ItemPair[]])[] = [
  [5, [JADE, 50], hours(PILL, 1)],
  [15, hours(FRUIT, 1), hours(BREAK_PILL, 1)],
  [30, [GOLDEN, 3], [HIGH_DICE, 1]],
  [60, ownOf(DICE_TARGETS), [JADE, 150]],
  [100, [GOLDEN, 8], [HIGH_DICE, 2]],
  [180, [CRIMSON, 6], [GLASS, 10]],
  [300, [BEST_EGG, 3], [CRIMSON, 10]],
]

export const diceTables: readonly TablePart[] = [
  ...announce([
    { id: DICE, name: '乾坤行棋', costs: [JADE, DICE_TOKEN] },
    { id: DICE_TARGETS, name: '行棋豪礼', explain: '每投掷一枚骰子得一积分，积分达到目标，即可领取奖励。' },
  ]),
  ...drawToken(DICE, { name: '乾坤骰', dec: '一掷定乾坤，六面各有天机。', price: 60 }),
  ...drawToken(DICE, { name: '如意骰', dec: '心之所向，点数随心。', price: 180, quality: 5 }, HIGH),
  goodsFor(ShopEnum.ID.Dice, wares),
  actTable(DICE, 'Config', {
    prop: DICE_TOKEN,
    prop_1: HIGH_DICE,
    open_ten: OPEN_TEN,
    argument: [0.8, -24],
    phase: [[1, 99_999]],
    continue: 60 * MINUTES,
    skip: String(DICE_TARGETS),
    award_type1: tiers,
    explain1: explain,
    incident1: `停在此处，便有一番际遇：<br/>${talesOdds}`,
  }),
  actTable(DICE, 'TreasureHunt1', cells),
  actTable(DICE, 'Incident1', incidents),
  actTable(DICE_TARGETS, 'Config', {
    skip: String(DICE),
    show_way: 1,
    phase: [[1, 99_999]],
    tips_name: { 1: '乾坤行棋' },
    show1: [ownOf(DICE_TARGETS), [BEST_EGG, 3], [CRIMSON, 10], [GOLDEN, 8], hours(SAND, 3)],
  }),
  actTable(
    DICE_TARGETS,
    'Reach',
    steps.map(([schedule, ...reward1], at) => ({
      id: at + 1,
      schedule,
      reward1,
      dec: `累计投掷${schedule}枚`,
    })),
  ),
  table(
    'Tips',
    'Tips',
    [
      { id: DiceTip.noTicket, dec: '翻牌券不足' },
      { id: DiceTip.shopGone, dec: '限时商店已经离开' },
    ].map((tip) => ({ ...tip, tips_type: [1] })),
  ),
]
