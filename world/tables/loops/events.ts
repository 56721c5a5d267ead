// Events that are repeated all the time: their tasks and goods.

import type { ChargeConfigRow, ItemPair } from '../../../src/app/cfg/rows'
import { BREAK_PILL, FRUIT, JADE, LING_QI, PILL, SAND } from '../../../src/app/items/things'
import type { ViewName } from '../../../src/app/registry'
import type { Measure } from '../../measures'
import { hours } from '../items/hours'
import { modes } from '../names'
import { CRIMSON, FLAME, GOAT_EGG, GOLDEN, HORN_EGG } from '../welfare/things'

/** fells the wishing tree's fruit */
export const AXE = 20110241

/**
 * Packs are written without an id, since `salesOf` derives it from the event and the place in the
 * list.
 */
type Pack = Omit<ChargeConfigRow, 'id'>

interface Quest {
  /** A prime above the ids of all events: progress is kept under event x quest, and no two of these may meet. */
  readonly id: number
  /**
   * What is counted towards the target.
   */
  readonly measure: Measure
  readonly name: string
  /**
   * Where the player is sent to make progress. Goals whose view is not in the registry get no row
   * in the quest table.
   */
  readonly view: ViewName
}
/**
 * `satisfies` checks each entry but keeps the exact keys, so a plan cannot name a quest that is
 * not here. Primes keep the products apart: quests 2 and 3 would both give 6 with events 3 and 2,
 * while 9 × 101 = 909 can come from no other pair. A new quest needs an unused prime, and event
 * ids must stay below 101.
 */
const QUESTS = {
  stages: { id: 101, measure: 'stage', name: '闯关数', view: 'ExplorePage' },
  waves: { id: 103, measure: 'waves', name: '击退来敌', view: 'ExplorePage' },
  dungeons: { id: 107, measure: 'dungeons', name: '通关副本', view: 'CopyPage' },
  eggs: { id: 109, measure: 'eggs', name: '孵化血蛋', view: 'IncubateWin' },
  spirits: { id: 113, measure: 'spirits', name: `${modes.spirits}、${modes.lots}`, view: 'XianLingWin' },
  jade: { id: 127, measure: 'jade', name: '花费灵玉', view: 'ShopWin' },
  hunts: { id: 131, measure: 'hunts', name: modes.powerDraws, view: 'Xunbao2Win' },
  searches: { id: 137, measure: 'searches', name: modes.fairyHunt, view: 'Xunbao2Win' },
  income: { id: 139, measure: 'income', name: '领取挂机收益', view: 'ExploreAwardWin' },
  amass: { id: 149, measure: 'amass', name: '聚灵', view: 'JulingWin' },
  chops: { id: 151, measure: 'chops', name: '砍伐灵树', view: 'ActLoopTreePage' },
  logins: { id: 157, measure: 'logins', name: '登录', view: 'ExplorePage' },
} as const satisfies { readonly [name: string]: Quest }

/** The length of a round, and the days of it that had passed when the world began. */
export const CALENDAR = {
  week: { id: 1, days: 7, since: 2 },
  month: { id: 11, days: 28, since: 0 },
  land: { id: 4, days: 5, since: 1 },
} as const

/**
 * The plan of one event, from which its goals, awards and charges are derived. Optional parts that
 * are missing count as empty lists, so an event such as the wishing tree can do without them all.
 */
export interface LoopEventPlan {
  /**
   * Must be unique. It is also part of the number of each charge, so changing it renumbers all
   * that the event sells.
   */
  readonly id: number
  /** place in `Config.tag` */
  readonly group: number
  readonly name: string
  readonly time: keyof typeof CALENDAR
  /** the event takes turns with another one: it has the rounds with odd, or with even numbers */
  readonly turn?: 0 | 1
  /**
   * The targets of each quest, rising. Goals are numbered in the order written here, and later
   * ones pay more, so moving a quest changes both the numbers and the awards.
   */
  readonly quests?: { readonly [quest in keyof typeof QUESTS]?: readonly number[] }
  /** the number of times that all quests can be done */
  readonly wheel?: number
  /**
   * The award of the first goal in its plainest form; the tables raise it for later goals and for
   * older servers.
   */
  readonly award?: readonly ItemPair[]
  /**
   * At most 50 fit, because the numbers of the shop begin at 51.
   */
  readonly packs?: readonly Pack[]
  /**
   * At most 49 fit: a fiftieth would get the number 100 and so fall to the event with the next id.
   */
  readonly shop?: readonly Pack[]
}

// ---------------------------------------------------------------- goods

const gift = (name: string, ...props: ItemPair[]): Pack => ({ name, buy_time: 1, props })
/**
 * The price is a pair of currency and amount, marked by `type: 1`. A gift has no price at all, and
 * goods for money have `money` in place of both.
 */
const forJade = (name: string, jade: number, buy_time: number, ...props: ItemPair[]): Pack => ({
  name,
  type: 1,
  currency: [JADE, jade],
  buy_time,
  props,
})
/**
 * The price comes before `buy_time`, and both are plain numbers, so a swap would not be noticed by
 * the compiler: 68, 1 means a price of 68 and a `buy_time` of 1.
 */
const forMoney = (name: string, money: number, buy_time: number, ...props: ItemPair[]): Pack => ({
  name,
  money,
  buy_time,
  props,
})

/** Blessed lands: one thing to do, ten rounds. */
const land = (
  id: number,
  group: number,
  name: string,
  quest: keyof typeof QUESTS,
  target: number,
  award: readonly ItemPair[],
  turn?: 0 | 1,
): LoopEventPlan => ({
  id,
  group,
  name,
  time: 'land',
  wheel: 10,
  quests: { [quest]: [target] },
  award,
  ...(turn !== undefined && { turn }),
})

// ---------------------------------------------------------------- the events

export const LOOP_EVENTS: readonly LoopEventPlan[] = [
  {
    id: 9,
    group: 0,
    name: '破关',
    time: 'week',
    turn: 1,
    quests: { stages: [1, 2, 3, 4, 5, 7, 9], waves: [5, 15, 25] },
    award: [[JADE, 40], hours(BREAK_PILL, 1), hours(LING_QI, 1)],
  },
  {
    id: 10,
    group: 0,
    name: '伏魔',
    time: 'week',
    turn: 0,
    quests: { dungeons: [3, 8, 15, 25, 40, 60], waves: [5, 15, 25] },
    award: [[JADE, 40], hours(FRUIT, 1), hours(PILL, 1)],
  },
  {
    id: 1,
    group: 1,
    name: '孵蛋',
    time: 'week',
    wheel: 2,
    quests: { eggs: [10, 30, 60, 100, 200, 400] },
    award: [
      [HORN_EGG, 5],
      [JADE, 30],
      [AXE, 1],
    ],
    packs: [
      gift('孵蛋见面礼', [HORN_EGG, 5], [AXE, 2]),
      forJade('血蛋小筐', 120, 5, [HORN_EGG, 20]),
      forMoney('血蛋满筐', 30, 2, [GOAT_EGG, 14], [JADE, 300]),
    ],
  },
  {
    id: 2,
    group: 1,
    name: modes.spirits,
    time: 'week',
    wheel: 2,
    quests: { spirits: [10, 30, 60, 100, 160] },
    award: [hours(PILL, 1), [JADE, 30], [AXE, 1]],
  },
  {
    id: 3,
    group: 1,
    name: '灵玉',
    time: 'week',
    wheel: 3,
    quests: { jade: [200, 600, 1200, 2400, 4800] },
    award: [[GOLDEN, 2], hours(BREAK_PILL, 1), [AXE, 1]],
    shop: [
      forJade('灵树之斧', 60, 20, [AXE, 1]),
      forJade('破境丹匣', 100, 5, hours(BREAK_PILL, 3)),
      forJade('橙灵小袋', 380, 3, [GOLDEN, 120], hours(FRUIT, 3)),
    ],
  },
  {
    id: 15,
    group: 1,
    name: modes.powerHunt,
    time: 'week',
    wheel: 2,
    quests: { hunts: [10, 30, 60, 100, 160] },
    award: [
      [CRIMSON, 1],
      [JADE, 30],
      [AXE, 1],
    ],
  },
  {
    id: 17,
    group: 1,
    name: modes.fairyHunt,
    time: 'week',
    wheel: 2,
    quests: { searches: [10, 30, 60, 100, 160] },
    award: [hours(SAND, 1), [JADE, 30], [AXE, 1]],
  },
  {
    id: 11,
    group: 2,
    name: '月令',
    time: 'month',
    wheel: 1,
    quests: { logins: [1, 5, 10, 18, 25], income: [10, 50, 120], amass: [10, 40, 100] },
    award: [
      [JADE, 80],
      [GOLDEN, 3],
      [FLAME, 4],
    ],
    packs: [
      gift('月令赠礼', [JADE, 100], hours(LING_QI, 1)),
      forMoney('月令宝匣', 68, 1, [CRIMSON, 20], [JADE, 680], [AXE, 10]),
      forMoney('月令仙匣', 128, 1, [CRIMSON, 20], [GOLDEN, 20], [AXE, 20]),
    ],
    shop: [
      forJade('血蛋一篮', 260, 4, [GOAT_EGG, 24]),
      forJade('星砂一斗', 320, 5, hours(SAND, 10)),
      forJade('赤灵宝袋', 880, 2, [CRIMSON, 280], [FLAME, 10]),
    ],
  },
  { id: 13, group: 5, name: '许愿灵树', time: 'week' },
  land(4, 3, '血蛋福地', 'eggs', 30, [
    [HORN_EGG, 10],
    [JADE, 60],
    [AXE, 1],
  ]),
  land(5, 4, '仙灵福地', 'spirits', 10, [hours(PILL, 1), [JADE, 60]]),
  land(8, 6, '灵玉福地', 'jade', 300, [[GOLDEN, 3], hours(BREAK_PILL, 1), [AXE, 1]], 1),
  land(14, 7, '聚灵福地', 'amass', 5, [hours(LING_QI, 1), hours(FRUIT, 1), [AXE, 1]], 0),
  land(16, 8, '藏宝福地', 'hunts', 10, [
    [CRIMSON, 2],
    [JADE, 60],
  ]),
  land(18, 9, '寻仙福地', 'searches', 10, [hours(SAND, 2), [JADE, 60]]),
]

/**
 * An unknown id gives undefined, which `loopEventOfCharge` passes on for numbers that belong to no
 * event.
 */
export const loopEvent = (id: number): LoopEventPlan | undefined => LOOP_EVENTS.find((one) => one.id === id)

/** The goals of an event, in its order. */
export const goalsOf = ({ quests = {} }: LoopEventPlan) =>
  Object.entries(quests).flatMap(([name, targets]) => {
    // `Object.entries` widens the names to strings, hence the cast. The declared type lets callers
    // treat all quests alike.
    const quest: Quest = QUESTS[name as keyof typeof QUESTS]
    // One goal for each target, quest by quest: the event with id 9 has seven goals for stages and
    // then three for waves, ten in all. Without quests the list is empty.
    return targets.map((target) => ({ quest, target }))
  })

/**
 * Charges are numbered as this base + 100 × event + place. Event 3 has its first shop offer at
 * 740000 + 300 + 51 = 740351.
 */
const FIRST_CHARGE = 740_000
/**
 * The room that each event has for its numbers; both directions of the sum use it.
 */
const CHARGES = 100

/**
 * Undoes the numbering: 740351 gives 351 / 100, rounded down to 3. The place is dropped without a
 * check that such a charge exists. Numbers below the base turn negative and find no event.
 */
export const loopEventOfCharge = (charge: number): LoopEventPlan | undefined =>
  loopEvent(Math.floor((charge - FIRST_CHARGE) / CHARGES))

/** The charges of an event, each with its place in the event. */
export const salesOf = ({ id, packs = [], shop = [] }: LoopEventPlan) => {
  // The id comes after the spread and depends on the place, so inserting a pack in the middle
  // shifts the numbers of those behind it. New ones are best added at the end.
  const numbered = (list: readonly Pack[], from: number) =>
    list.map((pack, at) => ({ ...pack, id: FIRST_CHARGE + CHARGES * id + from + at }))
  // Separate starts keep packs and shop apart within the hundred of the event.
  return { packs: numbered(packs, 1), shop: numbered(shop, 51) }
}
