// Leaderboards: a feature lists in its `ranks` how its leaderboards differ from others; most need no entry.
import type { Message } from '../../proto'
import type { ItemPair } from './cfg/rows'
import type { AnyTeam } from './items/teams/lineUp'

/** A place in a ranking; not every source fills all of it. */
export interface RankRow extends Partial<Omit<Message<'Rank_Row'>, 'type'>> {
  readonly type: number
  /** awards that came with the row, in place of those of its rank */
  awards?: readonly { readonly key: number; readonly value: number | string }[]
  /** the row stands in a mail: values that may have changed since aren't shown */
  isMailed?: boolean
}

export interface RankRule {
  /** the awards of a rank */
  awards?(place: number): readonly ItemPair[]
  /** opens the list of all awards; without it the leaderboard has no such button */
  openAwards?(ownPlace: number): void
  /** how a value reads that is more than a number: a grade, a floor */
  words?(value: number): string
  /** a place or thing that belongs to the row, and the value that a tap on its name gives to `onLink` */
  link?(row: RankRow): { readonly text: string; readonly param: number } | null
  onLink?(param: number, row: RankRow): void
  /** rows that the feature keeps itself: these are never asked for, unless it says how */
  rows?(): readonly (RankRow | undefined)[]
  own?(): RankRow | undefined
  ask?(): void
  /** its first three can be liked */
  like?: { isLeft(): boolean; isGiven(row: RankRow): boolean; give(row: RankRow): void }
  /** the line-up that a figure shows, in place of its player's own */
  figure?(row: RankRow): AnyTeam | null
}
