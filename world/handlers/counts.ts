import { dayOf, midnightOf } from '../days'
import type { Player } from '../Player'
import { part } from '../part'

declare module '../Player' {
  interface State {
    /** module -> key -> the day on which that count begins anew */
    renewals?: { [module: number]: { [key: number]: number } }
  }
}

/** Module and key under which a client reads a count. */
export type Place = readonly [module: number, key: number]

/** How often a charge was bought, as clients read it. */
export const purchasesOf = (charge: number): Place => [5, charge + 100_000]

/** How long a count stands. */
export const Period = { day: 1, week: 2, month: 3, ever: 4 } as const
export type Period = (typeof Period)[keyof typeof Period]

const WEEK = 7
/** days from the last Monday before 1970 to its first day */
const AFTER_MONDAY = 3

const nextMonday = (day: number): number => day + WEEK - ((day + AFTER_MONDAY) % WEEK)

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

/** Adds to a count that begins anew with its day, week or month. */
export function tally(player: Player, [module, key]: Place, more: number, period: Period = Period.ever): void {
  player.set(module, { [key]: player.get(module, key) + more })
  const until = NEXT[period]?.(player.world.today())
  if (until) {
    player.state.renewals ??= {}
    player.state.renewals[module] = { ...player.state.renewals[module], [key]: until }
  }
}

/** Its day, week or month is over: with the player's new day it begins anew. */
export const isOver = (player: Player, [module, key]: Place): boolean =>
  (player.facts.renewals?.[module]?.[key] ?? Number.POSITIVE_INFINITY) <= player.world.today()

/** Lets counts begin anew: as zeros, since a client keeps what it isn't told. */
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

/** What is counted by the day, week or month. */
export const counts = part({
  name: 'counts',
  day(player) {
    for (const [module, keys] of Object.entries(player.state.renewals ?? {})) {
      const places = Object.keys(keys).map((key): Place => [Number(module), Number(key)])
      forget(
        player,
        places.filter((place) => isOver(player, place)),
      )
    }
  },
})
