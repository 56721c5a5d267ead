import type { ItemPair } from '../app/cfg/rows'

/** The awards for a range of places. */
export interface PlaceAwardRow {
  readonly id: number
  readonly cid: number
  /** one place, or the first and the last place */
  readonly rank: readonly number[]
  readonly rank_award: readonly ItemPair[]
}

/** The awards for a place; none for players and guilds without a place. */
export const awardsAt = (rows: readonly PlaceAwardRow[], place: number): readonly ItemPair[] =>
  rows.find(({ rank: [first = 0, last = first] }) => first <= place && place <= last)?.rank_award ?? []
