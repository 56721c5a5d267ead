// Rules of the war that the client and the world share.

import type { ItemPair } from '../../app/cfg/rows'
import { DAY } from '../../app/spans'
import { DateUtils } from '../../app/utils/DateUtils'
import { type MoveInType, RealmsEnum } from './RealmsVar'
import type { BuildingRow, RealmsConfig } from './tables'

const { MoveInType: Move } = RealmsEnum

/** what decides whether a player can enter a building: the first fact that holds, and its result */
const ENTRY = [
  ['isInside', Move.IsInside],
  ['isClosed', Move.NotOpen],
  ['isOwn', Move.CanMoveIn],
  ['isSource', Move.OtherSource],
  ['isNight', Move.RestTime],
  ['isExempt', Move.Exempt],
  ['isLinked', Move.CanMoveIn],
] as const
type Fact = (typeof ENTRY)[number][0]

/** Tells whether a player can enter a building. `isLinked`: his guild holds one that is linked to it. */
export const entryBy = (facts: { readonly [fact in Fact]: () => boolean }): MoveInType =>
  ENTRY.find(([fact]) => facts[fact]())?.[1] ?? Move.NotMineAndUnlink

export type Counts = readonly { readonly key: number; readonly value: number }[]

/** At night players can only enter buildings of their own guild. */
export function isResting({ rest_time, challenge_time }: RealmsConfig, now: number): boolean {
  const second = now - DateUtils.getDayZeroTime(now)
  return second >= DateUtils.getTimeByHHMMSS(rest_time) || second <= DateUtils.getTimeByHHMMSS(challenge_time)
}

/** The next time at which the highest building opens: on each of the season's last days. 0 for never. */
export function openingAfter({ finals_time }: RealmsConfig, seasonEnd: number, moment: number): number {
  const [days, time] = finals_time
  const midnight = DateUtils.getDayZeroTime(seasonEnd)
  const lastDay = midnight >= seasonEnd ? midnight - DAY : midnight
  const openings = Array.from(
    { length: days },
    (_, at) => lastDay - DAY * (days - 1 - at) + DateUtils.getTimeByHHMMSS(time),
  )
  return openings.find((one) => one > moment) ?? 0
}

/** The price of reviving at once, which falls with the remaining time. */
export function revivalCost({ resurgence_cost, resurgence_coeff }: RealmsConfig, wait: number): ItemPair {
  const [code, count] = resurgence_cost
  return [code, Math.round((count * Math.max(0, wait)) / resurgence_coeff)]
}

interface Fuel {
  readonly energy: number
  /** time from which energy grows; 0 when it doesn't */
  readonly since: number
}

/** Energy may be above the limit, but doesn't grow there. */
export function energyAt({ wakan_limit, recover_time }: RealmsConfig, { energy, since }: Fuel, now: number): number {
  const passed = since ? now - since : 0
  const grown = Math.max(0, Math.floor(passed / recover_time))
  return energy >= wakan_limit ? energy : Math.min(wakan_limit, energy + grown)
}

export function recoveryCost({ wakan_recover_cost }: RealmsConfig, used: number): ItemPair {
  const costs = Object.entries(wakan_recover_cost).sort(([a], [b]) => Number(a) - Number(b))
  return (costs.find(([upTo]) => used + 1 <= Number(upTo)) ?? costs.at(-1))?.[1] ?? [0, 0]
}

export const headcountOf = (counts: Counts): number => counts.reduce((sum, { value }) => sum + value, 0)

/** The speed of a takeover by this number of players of one guild. */
export function speedOf({ occupy_efficient }: RealmsConfig, count: number): number {
  const steps = Object.entries(occupy_efficient).sort(([a], [b]) => Number(b) - Number(a))
  return steps.find(([from]) => Number(from) <= count)?.[1] ?? 1
}

interface Crowd {
  readonly counts: Counts
  readonly isHigh: boolean
}

/** The share of its income that a building yields at present. */
export function incomeRatio(rules: RealmsConfig, row: BuildingRow | null, { counts, isHigh }: Crowd, now: number) {
  const { crowd_ratio, chaos_ratio, multiple_1_ratio, multiple_2_ratio } = rules
  const limit = row?.crowd_limit ?? 0
  const crowded = limit > 0 && headcountOf(counts) > limit ? crowd_ratio : 0
  const contested = counts.length > 1 ? chaos_ratio : 0
  const high = isHigh ? (DateUtils.isWeekend(now) ? multiple_2_ratio : multiple_1_ratio) : 1
  // tenths of a share add up exactly only as whole numbers
  return Math.round(1e6 * (1 - crowded - contested) * high) / 1e6
}

export const incomeOf = (row: BuildingRow | null, ratio: number): ItemPair[] =>
  (row?.award ?? []).map(([code, count]) => [code, Math.round(count * ratio)])

/** Links hold in both directions, no matter which row names them. */
export function linksOf(rows: readonly BuildingRow[]): ReadonlyMap<number, ReadonlySet<number>> {
  const graph = new Map<number, Set<number>>(rows.map(({ id }) => [id, new Set()]))
  for (const { id, connection } of rows) {
    for (const other of connection) {
      graph.get(id)?.add(other)
      graph.get(other)?.add(id)
    }
  }
  return graph
}
