// What things are worth on a day of the plan: in jade, and in hours of play. Whatever is given or sold is held against it.
import type { ItemPair } from '../src/app/cfg/rows'
import { ShopEnum } from '../src/app/items/ShopEnum'
import { JADE, LING_QI } from '../src/app/items/things'
import {
  isTimed,
  passOf,
  STAGE_LADDERS,
  type StageLadder,
  TIMED_LADDERS,
  type TimedLadder,
} from '../src/commerce/privileges/ladders'
import type { LevelRow } from '../src/commerce/privileges/tables'
import { cfg } from './config'
import { DropRule } from './tables/items'
import { TIMED } from './tables/items/hours'
import { comesIn, mostComesIn, planned } from './tables/plan'

/** what an hour of one thing costs in the town */
export const JADE_AN_HOUR = 40
/** where things always have the same price */
const TOWN: readonly number[] = [ShopEnum.ID.Common, ShopEnum.ID.Yunyou]

const goods = cfg
  .get('Shop')
  .get('Goods')
  .values.flatMap((shop) => shop.values)

/** What a thing costs in jade in these shops, when nothing praises it. */
export function pricesIn(isOne: (shop: number) => boolean): Map<number, number> {
  const prices = new Map([[JADE, 1]])
  for (const { id, item, number = 1, cost: [coin, price] = [0, 0], discount } of goods) {
    if (coin === JADE && price > 0 && !discount && isOne(id)) {
      prices.set(item, Math.min(price / number, prices.get(item) ?? Number.POSITIVE_INFINITY))
    }
  }
  return prices
}
export const inTown = pricesIn((shop) => TOWN.includes(shop))
const anywhere = new Map([...pricesIn(() => true), ...inTown])

/** Hours of play that bring so much of a thing; nothing for what no plan knows. */
function hoursFor([thing, count]: ItemPair, day: number): number | undefined {
  if (thing === LING_QI) {
    return count / comesIn(LING_QI, day, 1 / 24)
  }
  return TIMED.includes(thing) ? count / mostComesIn(thing, day, 1 / 24) : undefined
}

/** What a vessel holds whose contents are worth time, at the stage of that day. */
function poured(thing: number, minutes: number, day: number): number {
  if (thing !== LING_QI) {
    return minutes / 60
  }
  const stage = Math.round(planned('stage', day))
  const [, rate = 0] =
    cfg
      .get('Explore')
      .get('Idle')
      .get(stage, 1)
      ?.income?.find(([code]) => code === thing) ?? []
  return hoursFor([thing, rate * 60 * minutes], day) ?? 0
}

/** What a box holds on the average, or the best of what can be chosen. */
function boxWorth(box: number, day: number): number {
  const { drop_rule, drop_list_c = [], drop_num = [] } = cfg.get('Prop').get('Drop').get(box) ?? {}
  const all = drop_list_c.map((code, at) => jadeFor([[code, drop_num[at] ?? 1]], day))
  const sum = all.reduce((one, other) => one + other, 0)
  return drop_rule === DropRule.choice ? Math.max(0, ...all) : drop_rule === DropRule.oneOf ? sum / all.length : sum
}

function worthOf([code, count]: ItemPair, day: number): number {
  const hours = hoursFor([code, count], day)
  if (hours !== undefined) {
    return hours * JADE_AN_HOUR
  }
  const { use_type, use_id = [], use_number = 1 } = cfg.get('Prop').get('Prop').get(code) ?? {}
  const {
    by_time,
    drop_list_c: [thing = 0] = [],
    drop_num: [minutes = 0] = [],
  } = cfg.get('Prop').get('Drop').get(code) ?? {}
  if (by_time) {
    return count * poured(thing, minutes, day) * JADE_AN_HOUR
  }
  const price = anywhere.get(code)
  const inside = price === undefined && use_type === 1 ? use_id.reduce((sum, box) => sum + boxWorth(box, day), 0) : 0
  return (count * (price ?? inside)) / (price === undefined ? use_number : 1)
}

/** What all of this is worth in jade on that day. */
export const jadeFor = (things: readonly ItemPair[], day: number): number =>
  things.reduce((sum, one) => sum + worthOf(one, day), 0)

export const hoursOf = (things: readonly ItemPair[], day: number): number => jadeFor(things, day) / JADE_AN_HOUR

export interface Pass {
  readonly name: string
  readonly money: number
  readonly gives: readonly ItemPair[]
}

const levelsOf = (ladder: StageLadder | TimedLadder, stage: number): readonly LevelRow[] =>
  isTimed(ladder)
    ? cfg.get('Privilege').get(ladder.sheet).values
    : (cfg.get('Privilege').get(ladder.sheet).get(stage)?.values ?? [])

function passFor(ladder: StageLadder | TimedLadder, stage: number): Pass {
  const charge = passOf(ladder, cfg.get('Privilege').get('Config'), stage) ?? 0
  const { name = '', money = 0, props = [] } = cfg.get('Charge').get('ChargeConfig').get(charge) ?? {}
  return { name, money, gives: [...props, ...levelsOf(ladder, stage).flatMap(({ pay_award }) => pay_award)] }
}

/** What pays for progress, with all that it brings whoever comes to its end. */
export const passes: readonly Pass[] = [
  ...Object.values(STAGE_LADDERS).flatMap((ladder) =>
    cfg
      .get('Privilege')
      .get(ladder.sheet)
      .values.map((_, at) => passFor(ladder, at + 1)),
  ),
  ...Object.values(TIMED_LADDERS).map((ladder) => passFor(ladder, 0)),
]
