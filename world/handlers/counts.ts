import { WEEK, WEEK_DAYS } from '../../src/app/spans'
import { purchasesKey } from '../../src/commerce/charge/rules'
import { Period } from '../../src/commerce/rules'
import { dayOf, midnightOf } from '../days'
import { ModuleId } from '../modules'
import type { Player } from '../Player'
import { part } from '../part'

declare module '../Player' {
  interface State {
    /** module -> key -> the day on which the count is set to zero */
    renewals?: { [module: number]: { [key: number]: number } }
    /** purchases of charges in the last period or round that has ended, by their key: late payments belong there */
    pastPurchases?: { readonly [key: number]: PastPurchases }
  }
}

/** The purchases of a charge in a period or round, and the time of its end. */
export interface PastPurchases {
  readonly count: number
  readonly until: number
}

/** The module and key under which a client reads a count. */
export type Place = readonly [module: number, key: number]

/** The place that counts purchases of a charge. */
export const purchasesOf = (charge: number): Place => [ModuleId.ChargeModel, purchasesKey(charge)]

export { Period }

/** days from the last Monday of 1969 to the first day of 1970 */
const AFTER_MONDAY = 3

const nextMonday = (day: number): number => day + WEEK_DAYS - ((day + AFTER_MONDAY) % WEEK_DAYS)

function nextMonth(day: number): number {
  const date = new Date(midnightOf(day) * 1000)
  date.setMonth(date.getMonth() + 1, 1)
  return dayOf(date.getTime() / 1000)
}

const NEXT: { readonly [period: number]: ((day: number) => number) | undefined } = {
  [Period.day]: (day) => day + 1,
  [Period.week]: nextMonday,
  [Period.month]: nextMonth,
}

/** Tells whether the day, week or month of this time is over. */
export const isPeriodOver = ({ world }: Player, period: Period, time: number): boolean =>
  (NEXT[period]?.(dayOf(time)) ?? Number.POSITIVE_INFINITY) <= world.today()

/** seconds after which payments are no longer counted for the period or round of their orders */
export const LATEST = WEEK

/** Saves purchases of charges before their period or round ends, for late payments. `untilOf` gives the time of the end. */
export function notePast(player: Player, places: readonly Place[], untilOf: (place: Place) => number): void {
  const purchases = places.filter(([module, key]) => module === ModuleId.ChargeModel && key > purchasesKey(0))
  if (purchases.length > 0) {
    const isRecent = (past: PastPurchases) => player.world.now() - past.until < LATEST
    const recent = Object.entries(player.facts.pastPurchases ?? {}).filter(([, past]) => isRecent(past))
    const ended = purchases.map((place) => [place[1], { count: player.get(...place), until: untilOf(place) }])
    player.state.pastPurchases = Object.fromEntries([...recent, ...ended])
  }
}

/** The purchases of a charge in the period or round of this order; undefined for an order of today whose round still runs. */
export function pastOf(player: Player, charge: number, period: Period, ordered: number): PastPurchases | undefined {
  const past = player.facts.pastPurchases?.[purchasesKey(charge)]
  if (past && past.until > ordered) {
    return past
  }
  const until = midnightOf(player.world.today())
  const count = isPeriodOver(player, period, ordered) ? 0 : player.get(...purchasesOf(charge))
  return ordered < until ? { count, until } : undefined
}

/** How often the player had bought a charge in the period or round of this order. */
export const boughtThen = (player: Player, charge: number, period: Period, ordered: number): number =>
  pastOf(player, charge, period, ordered)?.count ?? player.get(...purchasesOf(charge))

/** Adds to a count, and notes the day on which its period ends. */
export function tally(player: Player, [module, key]: Place, more: number, period: Period = Period.ever): void {
  player.set(module, { [key]: player.get(module, key) + more })
  const until = NEXT[period]?.(player.world.today())
  if (until) {
    player.state.renewals ??= {}
    player.state.renewals[module] = { ...player.state.renewals[module], [key]: until }
  }
}

/** Tells whether the count's day, week or month is over. */
export const isOver = (player: Player, [module, key]: Place): boolean =>
  (player.facts.renewals?.[module]?.[key] ?? Number.POSITIVE_INFINITY) <= player.world.today()

/** Sets counts to zero. The zeros are sent, since a client keeps values that it gets no message about. */
export function forget(player: Player, places: readonly Place[]): void {
  const { renewals } = player.state
  const zeros = new Map<number, { [key: number]: 0 }>()
  for (const [module, key] of places) {
    zeros.set(module, Object.assign(zeros.get(module) ?? {}, { [key]: 0 }))
    delete renewals?.[module]?.[key]
  }
  for (const [module, values] of zeros) {
    player.set(module, values)
  }
}

/** Sets counts to zero at the end of their day, week or month. */
export const counts = part({
  name: 'counts',
  day(player) {
    for (const [module, keys] of Object.entries(player.state.renewals ?? {})) {
      const places = Object.keys(keys).map((key): Place => [Number(module), Number(key)])
      const over = places.filter((place) => isOver(player, place))
      notePast(player, over, ([, key]) => midnightOf(keys[key] ?? player.world.today()))
      forget(player, over)
    }
  },
})
