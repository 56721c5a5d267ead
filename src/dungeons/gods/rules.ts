import type { ItemPair } from '../../app/cfg/rows'
import type { GodRankRow } from './tables'

/** The awards for a place; none for players without a place. */
export const awardsAt = (rows: readonly GodRankRow[], place: number): readonly ItemPair[] =>
  rows.find(({ rank: [first = 0, last = first] }) => first <= place && place <= last)?.rank_award ?? []

/** Which boss a season has. */
export const godOfSeason = (season: number, count: number): number => season % count || count
