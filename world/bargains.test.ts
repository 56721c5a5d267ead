import { expect, test } from 'vitest'
import { Ask } from '../proto'
import type { CfgTable } from '../src/app/cfg/CfgTable'
import type { ChargeConfigRow, ItemPair } from '../src/app/cfg/rows'
import { DadoZarAr, ZhekouQuan } from '../src/app/items/GlobalConst'
import { broughtIn } from '../src/app/items/hours'
import { JADE, LING_QI } from '../src/app/items/things'
import { givesVouchers } from '../src/app/items/vouchers'
import { DAY } from '../src/app/spans'
import type { OrderRow } from '../src/events/money/passes/Yunying60Model'
import { type CellRow, type IncidentRow, Incidents, LabaDiceVal } from '../src/events/themed/dice/LabaDiceModel'
import { JulingVal } from '../src/home/JulingModel'
import { Yunying54Val } from '../src/life/fishing/Yunying54Model'
import { cfg } from './config'
import { plans, rulesOf } from './eventKinds'
import { type EventPlan, eventTable } from './events'
import { ModuleId } from './modules'
import { together } from './rewards'
import { allTables, eventTables } from './tables'
import { JADE_A_YUAN, SPIRIT_HOUR, YUAN_AN_HOUR } from './tables/commerce/spirit'
import { PACK, SAVINGS } from './tables/egg'
import { DICE, DICE_TARGETS, DICE_TOKEN } from './tables/events/dice'
import { ORDER, ORDER_GROUPS } from './tables/events/money/passes'
import { PASS_TOKEN } from './tables/events/orderPass'
import { energyAnHour } from './tables/explore'
import { PASS } from './tables/fishing'
import { DropRule } from './tables/items'
import { heldIn, hours, TIMED } from './tables/items/hours'
import { dice, visit } from './testing'
import { hoursOf, inTown, jadeFor, passes, strengthFor } from './worth'

const VOUCHERS_A_YUAN = 100
/** the day of the plan on which materials for growth are worth least */
const EARLY = 3

/** One way to turn a thing into others. */
interface Bargain {
  readonly name: string
  /** whether a player can buy only so many */
  readonly isLimited?: boolean
  readonly cost: ItemPair
  readonly gives: readonly ItemPair[]
}

const props = cfg.get('Prop').get('Prop').values
const sumOf = <One>(all: readonly One[], by: (one: One) => number): number => all.reduce((sum, one) => sum + by(one), 0)

const richest = cfg.get('Explore').get('Idle').values.at(-1) ?? {}
/** Minutes of play, valued for the player who earns most by them. */
const idled = ([thing, minutes]: ItemPair): ItemPair => [thing, broughtIn(thing, minutes, richest)]

/** The average contents of a box, or each of the things that can be chosen. */
function contentsOf(box: number): (readonly ItemPair[])[] {
  const { drop_rule, drop_list_c = [], drop_num = [], by_time } = cfg.get('Prop').get('Drop').get(box) ?? {}
  const listed = drop_list_c.map((code, at): ItemPair => [code, drop_num[at] ?? 1])
  const all = by_time ? listed.map(idled) : listed
  if (drop_rule === DropRule.choice) {
    return all.map((one) => [one])
  }
  return [drop_rule === DropRule.oneOf ? all.map(([code, count]): ItemPair => [code, count / all.length]) : all]
}

const uses: readonly Bargain[] = props.flatMap(({ id, name = '', use_id = [], use_number = 1 }) =>
  use_id.flatMap(contentsOf).map((all) => ({
    name: `use ${name}`,
    cost: [Number(id), use_number] as const,
    gives: all,
  })),
)
const sales = props.flatMap(({ id, name = '', return_prop }) =>
  return_prop ? [{ name: `sell ${name}`, cost: [Number(id), 1] as const, gives: [return_prop] }] : [],
)
const shops = cfg
  .get('Shop')
  .get('Goods')
  .values.flatMap((shop) => shop.values)
  .flatMap(({ id: shop, cid, item, number = 1, cost, discount, limit }) => {
    const gives = [[item, number]] as const
    return cost?.[1] ? [{ name: `goods ${cid}`, shop, cost, gives, isPraised: !!discount, isLimited: !!limit }] : []
  })
const auctioned = cfg.get('Auction').get('Commodity').values
const auctions = auctioned.map(({ id, price, item }) => ({
  name: `auction ${id}`,
  cost: price,
  gives: [item] as const,
  // the auction house shows a player only one lot of this thing a day
  isLimited: true,
}))

/** All daily payments of charges that are bought on an event's first day, for a player who comes every day. */
const paidByDays = new Map<number, readonly ItemPair[]>()
{
  const visitor = visit({ gm: true })
  const { player } = visitor
  player.give([[PASS_TOKEN, 500]])
  const paidBy = ({ id, days }: EventPlan, charge?: string): readonly ItemPair[] => {
    const { unclaimed, act, day } = rulesOf(id) ?? {}
    visitor.ask(Ask.gmCommand, { command: `event ${id} day 1` })
    player.set(PASS, { [Yunying54Val.Keys.lv]: 500 })
    if (charge) {
      visitor.ask(Ask.gmCharge, { id: Number(charge) })
    }
    Array.from({ length: days - 1 }, () => day?.(player, id))
    visitor.ask(Ask.gmCommand, { command: `event ${id} day ${days}` })
    const claims = unclaimed?.(player, id).map((action) => () => act?.(player, id, { ...action, id }))
    const paid = player.gather(claims ?? [])
    visitor.ask(Ask.gmCommand, { command: `event ${id} end` })
    return paid
  }
  for (const plan of plans) {
    const { sells, unclaimed } = rulesOf(plan.id) ?? {}
    const sold = unclaimed ? Object.keys(sells?.(player, plan.id) ?? {}) : []
    const free = sold.length > 0 ? paidBy(plan).map(([code, count]): [number, number] => [code, -count]) : []
    for (const charge of sold) {
      const more = together([...paidBy(plan, charge), ...free]).filter(([, count]) => count > 0)
      paidByDays.set(Number(charge), more)
    }
  }
}

const charges = cfg
  .get('Charge')
  .get('ChargeConfig')
  .values.flatMap((row): Bargain[] => {
    const { id, name = '', money = 0, currency, props = [] } = row
    const prices: ItemPair[] = [
      [DadoZarAr, money * VOUCHERS_A_YUAN],
      [ZhekouQuan, money],
    ]
    const costs = currency ? [currency] : money && !givesVouchers(row) ? prices : []
    const gives = [...props, ...(paidByDays.get(id) ?? [])]
    const isLimited = !!row.buy_time
    return costs.map((cost) => ({ name: `charge ${id} ${name}`, cost, gives, isLimited }))
  })

/** A row of a pool of permanent draws or of an event's draws. */
interface Prize {
  readonly award?: number | readonly number[]
  readonly award_num?: number | readonly number[]
  readonly weight?: number
  readonly drop?: number
  readonly number?: number
  readonly show_prob?: number
}
/** Awards for this many draws. */
interface Target {
  readonly schedule?: number
  readonly reward?: readonly ItemPair[]
  readonly reward1?: readonly ItemPair[]
}

/** The average prize of a draw. */
function drawn(pool: readonly Prize[]): ItemPair[] {
  const chance = ({ weight, show_prob = 0 }: Prize): number => weight ?? show_prob
  const all = pool.reduce((sum, one) => sum + chance(one), 0)
  return pool.flatMap((one) => {
    const [codes, counts] = [[one.award ?? one.drop ?? 0].flat(), [one.award_num ?? one.number ?? 1].flat()]
    return codes.map((code, at): ItemPair => [code, ((counts[at] ?? 1) * chance(one)) / all])
  })
}

/** The awards that all targets of an event add to each draw, for a player who reaches the last target. */
function added(targets: readonly Target[]): ItemPair[] {
  const last = Math.max(...targets.map(({ schedule = 0 }) => schedule))
  return targets.flatMap(({ reward = [], reward1 = [] }) =>
    [...reward, ...reward1].map(([code, count]): ItemPair => [code, count / last]),
  )
}

const hunt = cfg.get('Treasure')
const { low_cost, high_cost, god_cost, peri_cost } = hunt.get('Config')
const ofType = (type: number) => hunt.get('treasure').values.filter((one) => one.type === type)
const standing = [
  [low_cost, ofType(1)],
  [high_cost, ofType(2)],
  [god_cost, hunt.get('godtreasure').values],
  [peri_cost, hunt.get('Peri').values],
] as const
const rowsOf = ({ rows }: (typeof eventTables)[number]) => (Array.isArray(rows) ? rows : []) as readonly object[]
const draws: Bargain[] = [
  ...standing.flatMap(([[cost], pool]) => (cost ? [{ name: `hunt for ${cost[0]}`, cost, gives: drawn(pool) }] : [])),
  // tokens for draws are for sale; other items of the event are won by them
  ...props.flatMap(({ id, name = '', activity_id, shop_id }) => {
    const own = eventTables.filter(({ table }) => shop_id && table === String(activity_id))
    const targets = own.map(rowsOf).filter((rows) => rows.some((row) => 'schedule' in row))
    return own
      .filter((part) => rowsOf(part).some((row) => 'weight' in row && 'award' in row))
      .map((part) => ({
        name: `draw ${part.table} ${part.subTable} for ${name}`,
        cost: [Number(id), 1] as const,
        gives: [...drawn(rowsOf(part)), ...targets.flatMap(added)],
      }))
  }),
]

/** A throw on the board: all cells are equally likely, some of them turn a card, and after so many throws there is an award. */
function thrown(): Bargain {
  const cells: readonly CellRow[] = eventTable(DICE, 'TreasureHunt1').values
  const cards = (eventTable(DICE, 'Incident1').values as readonly IncidentRow[]).filter(
    ({ id }) => id === Incidents.card,
  )
  const turns = cells.filter(({ incident }) => incident === LabaDiceVal.EventType.juan).length
  const share = (things: readonly ItemPair[] = [], part: number) =>
    things.map(([code, count]): ItemPair => [code, count * part])
  return {
    name: 'a throw of the dice',
    cost: [DICE_TOKEN, 1],
    gives: [
      ...cells.flatMap(({ award }) => share(award, 1 / cells.length)),
      ...cards.flatMap(({ award }) => share(award, turns / cells.length / cards.length)),
      ...added(eventTable(DICE_TARGETS, 'Reach').values),
    ],
  }
}
draws.push(thrown())

const all: readonly Bargain[] = [...uses, ...sales, ...shops, ...auctions, ...charges, ...draws]

/** The worth of things in one `coin` by these bargains, and a chain of bargains that gains coins, if there is one. */
function inCoin(coin: number, bargains: readonly Bargain[]) {
  const worth = new Map([[coin, 1]])
  const ways = new Map<number, Bargain>()
  const inCoins = ([code, count]: ItemPair): number => count * (worth.get(code) ?? 0)
  for (let round = 0, isSettled = false; !isSettled && round < bargains.length; round++) {
    isSettled = true
    for (const bargain of bargains) {
      const [code, count] = bargain.cost
      const value = bargain.gives.reduce((sum, one) => sum + inCoins(one), 0) / count
      if (value > 1.0001 * (worth.get(code) ?? 0)) {
        ways.set(code, bargain)
        if (code === coin) {
          return { worth, ways, gain: `${value.toFixed(2)} of one ${coin}: ${chainFrom(coin, ways)}` }
        }
        worth.set(code, value)
        isSettled = false
      }
    }
  }
  return { worth, ways, gain: undefined }
}

function chainFrom(coin: number, ways: ReadonlyMap<number, Bargain>): string {
  const chain = new Set<Bargain>()
  const follow = (code: number): void => {
    const way = ways.get(code)
    if (way && !chain.has(way)) {
      chain.add(way)
      way.gives.forEach(([one]) => void follow(one))
    }
  }
  follow(coin)
  return [...chain].map(({ name }) => name).join(', ')
}

/** Tables of levels: the price of each step, and the things that a reset gives back. */
const GROWTH = [
  ['Partner', 'PartnerLv', 'upgrade_cost'],
  ['Partner', 'PartnerBreak', 'break_cost'],
  ['Beauty', 'BeautyLv', 'upgrade_cost3'],
  ['Beauty', 'LawLv', 'upgrade_cost6'],
  ['Fairy', 'Lv', 'upgrade_cost4'],
  ['Fairy', 'BreakLv', 'break_cost'],
  ['Equip', 'EquipUpgrade', 'upgrade_cost'],
  ['Equip', 'EquipBreak', 'break_cost'],
  ['Equip', 'EquipEssenceUp', 'upgrade_cost'],
  ['Equip', 'EquipRelicEssenceUp', 'upgrade_cost'],
] as const

test.each(GROWTH)('%s %s: going back gives no more than the steps have cost', (name, subTable, column) => {
  const steps = (cfg.get(name) as unknown as CfgTable).get(subTable) as CfgTable<{ [column: string]: ItemPair[] }>
  const paid = new Map<number, number>()
  const gifts = steps.values.flatMap((row) => {
    for (const [code, count] of row[column] ?? []) {
      paid.set(code, (paid.get(code) ?? 0) + count)
    }
    return (row[`reborn_${column}`] ?? []).filter(([code, count]) => count > (paid.get(code) ?? 0))
  })
  expect([steps.values.length > 1, gifts]).toEqual([true, []])
})

test('no chain of offers and draws gives back more than its price', () => {
  expect(draws.length).toBeGreaterThan(20)
  const coins = new Set(all.map(({ cost }) => cost[0]))
  expect([...coins].flatMap((coin) => inCoin(coin, all).gain ?? [])).toEqual([])
})

test('nothing sells spirit energy without limit; frequent draws win it at many times the price of the town', () => {
  const [hour] = hours(LING_QI, 1)
  const endless = all.filter((one) => !one.isLimited)
  const sold = inCoin(
    hour,
    endless.filter((one) => !draws.includes(one)),
  )
  expect([endless.length > 20, sold.worth.has(JADE) ? chainFrom(JADE, sold.ways) : '']).toEqual([true, ''])
  const won = inCoin(hour, endless)
  const price = Math.round(1 / (won.worth.get(JADE) ?? 0))
  expect(price, chainFrom(JADE, won.ways)).toBeGreaterThan(6 * SPIRIT_HOUR)
})

test.each([10, 30, 420])(
  'at stage %i portions of spirit energy cost about as much as in the town, and no more than half a day of it is for sale',
  (stage) => {
    const visitor = visit({ gm: true, random: dice(7) })
    const { player } = visitor
    visitor.ask(Ask.gmCommand, { command: `stage ${stage}` })
    player.give([[JADE, 100_000]])
    const gather = (): number => {
      const before = player.count(LING_QI)
      visitor.ask(Ask.gatherSpirit, { cnt: 1 })
      return player.count(LING_QI) - before
    }
    const { free_time } = cfg.get('Amass').get('Config')
    const days = Array.from({ length: 60 }, () => {
      // the next day, without all else that a day brings
      player.set(ModuleId.JulingModel, { [JulingVal.Keys.times]: 0 })
      Array.from({ length: free_time }, gather)
      const before = player.count(JADE)
      let energy = 0
      for (let more = gather(); more > 0; more = gather()) {
        energy += more
      }
      return { energy: energy / energyAnHour(stage), jade: before - player.count(JADE) }
    })
    const [bought, paid] = [sumOf(days, ({ energy }) => energy), sumOf(days, ({ jade }) => jade)]
    expect(bought / days.length).toBeGreaterThan(0)
    expect(bought / days.length).toBeLessThan(12)
    expect(paid / bought).toBeGreaterThan(0.9 * SPIRIT_HOUR)
    expect(paid / bought).toBeLessThan(1.6 * SPIRIT_HOUR)
  },
)

const priceOf = ({ cost, gives: [[, count]] }: (typeof auctions)[number]) => cost[1] / count
test('offers with a discount and immediate purchases at auctions cost no more than in the town', () => {
  const atOnce = auctions.map((one, at) => ({ ...one, cost: auctioned[at]?.fixed_price ?? one.cost }))
  const offers = [...shops.filter(({ isPraised }) => isPraised), ...atOnce].filter(({ cost }) => cost[0] === JADE)
  const dear = offers.filter((one) => priceOf(one) > (inTown.get(one.gives[0][0]) ?? Number.POSITIVE_INFINITY))
  expect([offers.length > 0, dear.map(({ name }) => name)]).toEqual([true, []])
})

test('the flag of a pack promises more than its price, and no more than its contents cost in shops', () => {
  const worthOf = ({ props = [], money = 0, currency }: ChargeConfigRow): number =>
    (100 * jadeFor(props, EARLY)) / (currency?.[1] ?? money * JADE_A_YUAN)
  const flagged = cfg
    .get('Charge')
    .get('ChargeConfig')
    .values.filter(({ discount }) => discount)
  const wrong = flagged.filter((row) => Number(row.discount) <= 100 || Number(row.discount) > worthOf(row))
  const told = wrong.map((row) => `${row.name}: ${row.discount}, worth ${Math.round(worthOf(row))}`)
  expect([flagged.length > 0, told]).toEqual([true, []])
})

test('no list of awards names a thing twice', () => {
  const isAward = (field: string) => /^((pay|free)_)?award|^reward|^props$/.test(field)
  const codesOf = (list: unknown) =>
    Array.isArray(list) ? list.flatMap((one) => (Array.isArray(one) ? [one[0]] : [])) : []
  const lists = [...allTables, ...eventTables].flatMap(({ table, subTable, rows }) =>
    [rows]
      .flat()
      .flatMap((row) =>
        Object.entries(row).flatMap(([field, list]) =>
          isAward(field) ? [{ place: `${table}/${subTable} ${field}`, codes: codesOf(list) }] : [],
        ),
      ),
  )
  const repeated = lists.filter(({ codes }) => new Set(codes).size < codes.length)
  expect([lists.length > 0, repeated]).toEqual([true, []])
})

test('the pack with the hammer gives more jade than its price buys elsewhere, also if the egg has hardly grown', () => {
  const visitor = visit({ gm: true })
  const { player } = visitor
  visitor.wait(3 * DAY)
  expect(player.get(ModuleId.JinDan1Model, 1)).toBe(1)
  const before = player.count(JADE)
  visitor.ask(Ask.gmCharge, { id: PACK })
  const [bought, savings] = [player.count(JADE) - before, player.count(SAVINGS)]
  visitor.ask(Ask.openEgg, { msg: 1 })
  const { money = 0 } = cfg.get('Charge').get('ChargeConfig').get(PACK) ?? {}
  expect(bought).toBeGreaterThanOrEqual(money * JADE_A_YUAN)
  expect(savings).toBeGreaterThan(0)
  // the window promises savings "成倍"
  expect(player.count(JADE) - before - bought).toBeGreaterThanOrEqual(2 * savings)
})

test('vouchers are sold for money only, not for vouchers or things', () => {
  const visitor = visit({ gm: true })
  const { player } = visitor
  for (const { id } of plans.filter(({ id }) => rulesOf(id)?.sells)) {
    visitor.ask(Ask.gmCommand, { command: `event ${id} day 1` })
  }
  visitor.ask(Ask.gmCommand, { command: 'stage 60' })
  const rich: [number, number][] = charges.map(({ cost: [code] }) => [code, 1_000_000])
  const sellers = cfg
    .get('Charge')
    .get('ChargeConfig')
    .values.filter(({ money, currency }) => money || currency)
  const gain = ({ id, currency }: ChargeConfigRow): number => {
    player.give(rich)
    player.give([[ZhekouQuan, 1000]])
    const before = player.count(DadoZarAr)
    if (currency) {
      visitor.ask(Ask.buyForThings, { recharge_id: id, amount: 1 })
    } else {
      visitor.ask(Ask.payWithVouchers, { id, count: 1 })
      visitor.ask(Ask.payWithCoupons, { id, count: 1 })
    }
    return player.count(DadoZarAr) - before
  }
  const gains = sellers.map((row) => [row.name, gain(row)] as const)
  expect(gains.some(([, one]) => one < 0)).toBe(true)
  expect(gains.filter(([, one]) => one > 0)).toEqual([])
})

/** the greatest power in relation to the price: late in the game chips weigh more than spirit energy */
const MOST = 3
const [COME_ON, JADE_AND_VOUCHERS] = [1, 100]
const LOOKED_AT = [3, 7, 14, 30, 90] as const
const isPaidByDays = (charge: number): boolean => (paidByDays.get(charge) ?? []).length > 0
/** looks have no price */
const isToGrow = (things: readonly ItemPair[]): boolean => things.every((thing) => jadeFor([thing], EARLY) > 0)

test('packs add as much power at once as their price requires, without regard to the jade in them', () => {
  const packs = cfg
    .get('Charge')
    .get('ChargeConfig')
    .values.filter(({ id, name = '', money = 0, props = [] }) => {
      // left out: cards and passes, which pay over time, tokens for draws, whose purpose is known, and packs of a single
      // thing, which is all that their buyers want
      const isPass = passes.some((pass) => pass.name === name) || isPaidByDays(id)
      const isPack = money > COME_ON && id > JADE_AND_VOUCHERS && props.length > 1 && !isPass
      return isPack && isToGrow(props) && strengthFor(props, EARLY) > 0
    })
  const wrong = packs.flatMap(({ id, name, money = 1, props = [] }) => {
    const shares = LOOKED_AT.map((day) => (strengthFor(props, day) * YUAN_AN_HOUR) / (money * SPIRIT_HOUR))
    const isFair = Math.min(...shares) >= 1 && Math.max(...shares) <= MOST
    return isFair ? [] : [`${id} ${name}, ${money} yuan: ${shares.map((one) => one.toFixed(2)).join(', ')}`]
  })
  expect([packs.length > 100, wrong]).toEqual([true, []])
})

test('a pass for progress is worth no less than jade for the same money, one for days no less than half, neither more than twice', () => {
  const byDays = [...paidByDays].flatMap(([id, gives]) => {
    const { name = '', money = 0, props = [] } = cfg.get('Charge').get('ChargeConfig').get(id) ?? {}
    const isPass = money > COME_ON && isPaidByDays(id) && isToGrow(gives)
    return isPass ? [{ name, money, gives: [...props, ...gives], least: 0.5 }] : []
  })
  const jadeIn = (things: readonly ItemPair[]) => sumOf(things, ([code, count]) => (code === JADE ? count : 0))
  const wrong = [...passes.map((pass) => ({ ...pass, least: 1 })), ...byDays].flatMap(
    ({ name, money, gives, least }) => {
      // most of them end by that day
      const share = (jadeIn(gives) + strengthFor(gives, 14)) / (money * JADE_A_YUAN)
      return share < least || share > 2 ? [`${name}: ${share.toFixed(2)}`] : []
    },
  )
  expect([passes.length > 20, byDays.length > 0, wrong]).toEqual([true, true, []])
})

test('a pack for jade is worth at least its price', () => {
  // with the things that a player chooses
  const chosen = new Set(
    cfg
      .get('ActiPush')
      .get('Materials')
      .values.map(({ recharge_id }) => recharge_id),
  )
  const packs = cfg
    .get('Charge')
    .get('ChargeConfig')
    .values.flatMap(({ id, name, currency: [coin, price] = [0, 0], props = [] }) => {
      const isPriced = props.length > 0 && props.every((thing) => jadeFor([thing], EARLY) > 0)
      return coin === JADE && isPriced && !chosen.has(id) ? [{ name, price, props }] : []
    })
  const gifts = cfg
    .get('Vip')
    .get('Vip')
    .values.flatMap(({ id, privilege_price: [, price] = [0, 0], privilege_award: props = [] }) =>
      price > 0 ? [{ name: `VIP ${id}`, price, props }] : [],
    )
  const dear = [...packs, ...gifts].filter(
    ({ price, props }) => Math.min(...[3, 30, 90].map((day) => jadeFor(props, day))) < price,
  )
  expect([packs.length > 20, gifts.length > 10, dear.map(({ name }) => name)]).toEqual([true, true, []])
})

test('of the columns of an order, which cost the same, none is worth less than half of another', () => {
  const groups: readonly { readonly values: readonly OrderRow[] }[] = eventTable(ORDER, 'SkinToken').values
  const rows = groups.flatMap(({ values }) => values)
  const worth = (group: number, column: 'award_g1' | 'award_g2' | 'award_g3') =>
    rows.filter(({ id }) => id === group).reduce((sum, row) => sum + jadeFor(row[column], 14), 0)
  for (const column of ['award_g1', 'award_g2', 'award_g3'] as const) {
    const all = ORDER_GROUPS.map((_, at) => worth(at + 1, column))
    expect(Math.min(...all)).toBeGreaterThan(Math.max(...all) / 2)
  }
})

/** besides events: repeated passes, gifts and goals that a player can reach on any day */
const ON_ANY_DAY: readonly string[] = [
  ...['Active', 'Battle', 'Boss', 'Divinity'].map((pass) => `Privilege ${pass}Welfare`),
  ...['Charge ChargeConfig', 'GuildTask GuildTask', 'GuildTask AchiveReward', 'Immortals ImmortalsGoal'],
  ...['Video Gift', 'Vip Vip', 'Welfare Attendance', 'NewLoopEvents Tree', 'OneLoopEvents Tree'],
]
const LEAST_HOURS = 0.3
const GROWS: readonly number[] = [LING_QI, ...TIMED]

/** The things that a row gives, without those that it costs. */
function givenBy(row: unknown): ItemPair[] {
  if (typeof row !== 'object' || row === null) {
    return []
  }
  if (Array.isArray(row) && row.length === 2 && GROWS.includes(row[0])) {
    return [[row[0], Number(row[1])]]
  }
  return Object.entries(row).flatMap(([column, value]) => {
    const isAlone = column === 'award' && GROWS.includes(value)
    return /cost|currency/.test(column) ? [] : isAlone ? [[value, 1] as const] : givenBy(value)
  })
}

test('awards that can be got on any day are never in seconds of play', () => {
  const given = [...allTables.filter((one) => ON_ANY_DAY.includes(`${one.table} ${one.subTable}`)), ...eventTables]
  const poor = given.flatMap(({ table, subTable, rows }) =>
    givenBy(rows)
      .filter((one) => hoursOf([one], 90) < LEAST_HOURS)
      .map(([thing, count]) => `${table} ${subTable}: ${count} of ${thing}`),
  )
  expect([given.length > eventTables.length + ON_ANY_DAY.length - 1, poor]).toEqual([true, []])
})

test('awards that come dozens of times a day give some hours of play in all, not days', () => {
  // such awards are written in minutes
  const hoursIn = ([code, count]: ItemPair) => (heldIn(code) ? count : count / 60)
  const { friend_limit, gift } = cfg.get('Friend').get('Friend')
  const { bonfire_award, bonfire_award_num } = cfg.get('City').get('Config')
  const [, ...warmth] = bonfire_award
  const warmest = Math.max(...warmth.map(hoursIn))
  expect(Math.max(friend_limit * hoursIn(gift), bonfire_award_num * warmest)).toBeLessThan(6)
})
