// Events that pay day by day: passes for looks, an order with paid columns, and a fund.

import type { ItemPair } from '../../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, IRON, JADE, LING_QI, PILL, SAND } from '../../../../src/app/items/things'
import type { OrderRow } from '../../../../src/events/money/passes/Yunying60Model'
import type { PassConfig, TokenRow } from '../../../../src/events/money/passes/ZhanlinModel'
import { together } from '../../../rewards'
import { actTable, type TablePart, table } from '../../../table'
import { previewFight } from '../../commerce/preview'
import { hours } from '../../items/hours'
import { BEST_EGG, FLAME, GOLDEN, HORN_EGG } from '../../welfare/things'
import { announce } from '../announce'
import { ownOf } from '../own'

/**
 * Builds the table parts of two passes for looks, an order with three groups of three paid
 * columns, and a fund. They share the length of DAILY as their number of days, and passes and fund
 * also scale its things. Each charge id is worked out by one function or constant that serves both
 * the event's config and the charge row. Awards are worked out from the day, the tier or the
 * column, and the last day adds or swaps in the special prize.
 */
export const [LOOK_PASS, BACK_PASS, ORDER, FUND] = [102801, 102802, 1606001, 1606201] as const
const COUPON = 20001098

const once = { buy_time: 1, recharge_limit_type: 4 } as const
/**
 * Returns a new pair, because the pairs of DAILY and ORDER_GROUPS are reused for several rows and
 * must keep their counts.
 */
const times = ([code, count]: ItemPair, factor: number): ItemPair => [code, count * factor]

/** the daily award of all players */
const DAILY: readonly ItemPair[] = [
  [JADE, 60],
  hours(PILL, 1),
  hours(BREAK_PILL, 1),
  hours(FRUIT, 1),
  [FLAME, 6],
  [GOLDEN, 6],
  hours(SAND, 3),
]

// ---------------------------------------------------------------- passes for looks

interface Tier {
  readonly name: string
  /** the item, and the figure of its look */
  readonly look: readonly [item: number, figure: number]
  /**
   * Besides being the price, it sets the jade on paid days before the last: 10 more than the yuan,
   * so 78 for a tier of 68.
   */
  readonly money: number
  readonly icon: number
  readonly words: string
  /** the hero's looks in the fight that shows it */
  readonly worn: { readonly skin: number; readonly sex: number; readonly rideId?: number; readonly backDecId?: number }
}
/** by event, in the order of their tiers */
export const PASS_TIERS: { readonly [event: number]: readonly Tier[] } = {
  [LOOK_PASS]: [
    {
      name: '凤鸣霓裳',
      look: [20701010, 60110100],
      money: 68,
      icon: 51062801,
      words: '身披霓裳，凤鸣相随，出手便是满堂华彩。',
      worn: { skin: 60110100, sex: 2 },
    },
    {
      name: '九霄金凤',
      look: [20706008, 60410008],
      money: 98,
      icon: 51062802,
      words: '金凤展翼，直上九霄，所过之处云霞尽染。',
      worn: { skin: 60110010, sex: 1, rideId: 60410008 },
    },
  ],
  [BACK_PASS]: [
    {
      name: '玄天幡',
      look: [20707008, 60710007],
      money: 30,
      icon: 51062803,
      words: '幡动风雷起，万邪不敢近身。',
      worn: { skin: 60110010, sex: 1, backDecId: 60710007 },
    },
  ],
}
/** the last awards of the paid track are the look and copies for its stars, because the pass is rarely sold */
const COPIES = 3
/**
 * An eighth entry in DAILY would lengthen the passes, the order and the fund at once, and move
 * their last prizes. The explanation of BACK_PASS names the seventh day by hand.
 */
const DAYS = DAILY.length
/**
 * Tiers count from 1, as the tier is also the factor: free awards are the daily thing times the
 * tier, paid ones four times that. On day 2 of the second tier at 98 yuan, buyers get 8 times the
 * daily pill award and 108 jade. On the last day the look's copies take the place of the jade.
 */
const tierRows = ({ look, money }: Tier, tier: number): readonly TokenRow[] =>
  DAILY.map((thing, at) => ({
    id: tier,
    cid: at + 1,
    award: [times(thing, tier)],
    award_g: together(
      at + 1 < DAYS ? [times(thing, 4 * tier), [JADE, 10 + money]] : [[look[0], COPIES], times(thing, 4 * tier)],
    ),
  }))

/**
 * The last two digits of the event choose the block of ten: LOOK_PASS gets 230011 and 230012,
 * BACK_PASS 230021. Two passes that end in the same digits would share ids.
 */
const passCharge = (event: number, tier: number): number => 230_000 + 10 * (event % 100) + tier

/** stored fights that show the looks */
const fightOf = (event: number, tier: number): number => 12_000_100 + 10 * (event % 100) + tier
const LION = 12000200

const passTables = Object.entries(PASS_TIERS).flatMap(([key, tiers]): TablePart[] => {
  const event = Number(key)
  // The lists run in parallel, one entry a tier in the order of PASS_TIERS. The preview keys count
  // from 0, while charges and fights count tiers from 1.
  const config: PassConfig = {
    recharge_id: tiers.map((_, at) => passCharge(event, at + 1)),
    show: tiers.map(({ icon }) => icon),
    move: tiers.map(({ look }) => look[1]),
    move1: tiers.map(({ look }) => look[0]),
    system: { 601: '仙装', 604: '灵骑', 607: '背饰' },
    ...Object.fromEntries(tiers.map(({ words }, at) => [`preview${at}`, words])),
    fight_id: tiers.map((_, at) => fightOf(event, at + 1)),
  }
  return [
    actTable(event, 'Config', config),
    ...tiers.flatMap(({ name, worn }, at) =>
      previewFight({ id: fightOf(event, at + 1), title: name, name: '金猊', partner: LION, worn }),
    ),
    actTable(
      event,
      'SkinToken',
      tiers.flatMap((tier, at) => tierRows(tier, at + 1)),
    ),
    table(
      'Charge',
      'ChargeConfig',
      tiers.map(({ name, money }, at) => ({ id: passCharge(event, at + 1), name: `${name}·战令`, money, ...once })),
    ),
  ]
})

// ---------------------------------------------------------------- an order with paid columns

/** the names of its groups, and the things of which each group gives most */
export const ORDER_GROUPS: readonly (readonly [name: string, ...things: ItemPair[]])[] = [
  ['丹鼎', hours(PILL, 2), hours(BREAK_PILL, 2), hours(FRUIT, 2)],
  ['灵兽', [HORN_EGG, 8], hours(SAND, 2), [BEST_EGG, 2]],
  ['神炉', [FLAME, 3], hours(IRON, 2), hours(LING_QI, 1)],
]
/**
 * One price for each of the columns award_g1 to award_g3. A fourth would also need its own award
 * and a numeral for its name.
 */
const PRICES = [12, 30, 68] as const
/**
 * Both numbers count from 1, which gives 230111 to 230133 for three groups of three columns.
 */
const orderCharge = (group: number, column: number): number => 230_100 + 10 * group + column

/** Jade on every other day, because most of the other things pile up. */
const orJade = (thing: ItemPair, day: number, jade: number): readonly ItemPair[] => [day % 2 ? [JADE, jade] : thing]

/**
 * The group's things take turns by day, which counts from 0 here. On day index 1 of the first
 * group the free award is the second thing, the first column gives 35 jade in its place, the
 * second 58 jade and the third 200. The last index, 6, is even, so the third column gives the
 * first thing times 12 together with the event's own prize.
 */
const orderRows = ORDER_GROUPS.flatMap(([, ...things], at): OrderRow[] =>
  DAILY.map((_, day) => {
    const thing = things[day % things.length] as ItemPair
    return {
      id: at + 1,
      cid: day + 1,
      award: [thing],
      award_g1: orJade(times(thing, 3), day, 35),
      award_g2: [[JADE, 50 + 8 * day]],
      award_g3: [...orJade(times(thing, 12), day, 200), ...(day + 1 < DAYS ? [] : [ownOf(ORDER)])],
    }
  }),
)

/**
 * Each inner list of recharge_id holds the charges of one group in column order, the same numbers
 * that the charge rows below are given.
 */
const orderTables: readonly TablePart[] = [
  actTable(ORDER, 'SkinToken', orderRows),
  actTable(ORDER, 'Config', {
    recharge_id: ORDER_GROUPS.map((_, at) => PRICES.map((_price, column) => orderCharge(at + 1, column + 1))),
  }),
  table(
    'Charge',
    'ChargeConfig',
    ORDER_GROUPS.flatMap(([name], at) =>
      PRICES.map((money, column) => ({
        id: orderCharge(at + 1, column + 1),
        name: `${name}令·${'一二三'[column]}`,
        money,
        ...once,
      })),
    ),
  ),
]

// ---------------------------------------------------------------- a fund

const FUND_CHARGE = 230_060

/**
 * Coupons rise from 6 to 12 a day and come to 63 over seven days, under the price of 68. One more
 * day would add 13 and pass it, so DAILY can't grow without lowering them. On the last day the
 * event's own prize replaces the doubled daily thing.
 */
const fundTables: readonly TablePart[] = [
  actTable(FUND, 'Config', { recharge_id: FUND_CHARGE }),
  actTable(
    FUND,
    'Fund',
    DAILY.map((thing, at) => ({
      id: at + 1,
      name: `第${at + 1}日`,
      // coupons can buy the next fund, so the fund returns less than its price
      award: together([[COUPON, 6 + at], [JADE, 20 + 10 * at], at + 1 < DAYS ? times(thing, 2) : ownOf(FUND)]),
    })),
  ),
  table('Charge', 'ChargeConfig', [{ id: FUND_CHARGE, name: '聚宝基金', money: 68, ...once }]),
]

export const passEventTables: readonly TablePart[] = [
  ...announce([
    {
      id: LOOK_PASS,
      name: '霓裳战令',
      explain: '活动每开启一日，便可多领一日奖励；解锁战令后，已达成天数的进阶奖励可立即领取。',
    },
    {
      id: BACK_PASS,
      name: '玄天战令',
      explain: '活动每开启一日，便可多领一日奖励；解锁战令后，第七日可得背饰「玄天幡」。',
    },
    {
      id: ORDER,
      name: '三才宝令',
      explain: '每日一份免费奖励；三枚宝令各解锁其上方的一列奖励，可分别购买。已达成天数的奖励可一并领取。',
    },
    { id: FUND, name: '聚宝基金', explain: '一次购买，活动期间每日领取一份；未领取的可在活动结束前补领。' },
  ]),
  ...passTables,
  ...orderTables,
  ...fundTables,
]
