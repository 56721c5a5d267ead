// Leaderboards: a feature says in its `ranks` what sets its own ones apart; most need nothing.
import type { Message } from '../../proto'
import type { ItemPair } from './cfg/rows'
import type { AnyTeam } from './items/teams/lineUp'

/** A place in a ranking; not every source fills all of it. */
export interface RankRow extends Partial<Omit<Message<'Rank_Row'>, 'type'>> {
  readonly type: number
  /** what came with the row, in place of what its place brings */
  awards?: readonly { readonly key: number; readonly value: number | string }[]
  /** it stands in a mail: what may have changed since isn't told */
  isMailed?: boolean
}

export interface RankRule {
  /** what a place brings */
  awards?(place: number): readonly ItemPair[]
  /** opens what tells about the awards of all places; without it the ranking has no such button */
  openAwards?(ownPlace: number): void
  /** how a value reads that is more than a number: a grade, a floor */
  words?(value: number): string
  /** a place or thing that belongs to the row, and what a tap on its name hands over */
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
