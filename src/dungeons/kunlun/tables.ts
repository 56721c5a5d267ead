import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'

/** A battle of a floor. */
export interface PointRow {
  readonly id: number
  readonly cid: number
  readonly fight: number
  /** awards of the floor, in its last row: for the first victory, and for each day */
  readonly award?: readonly ItemPair[]
  readonly every_award?: readonly ItemPair[]
}
export interface PassRow {
  readonly id: number
  /** the floor that is needed */
  readonly explore: number
  readonly award: readonly ItemPair[]
}

declare module '../../app/registry' {
  interface Tables {
    Forbidden: {
      ForbiddenPoint: Grouped<PointRow>
      ForbiddenCarnetAward: PassRow
      Config: Single<{
        /**
         * the first number: seconds until the next fight begins by itself; the third: seconds after which a fight is skipped
         */
        readonly auto_fight: readonly number[]
        /** floor from which fights may follow each other by themselves */
        readonly auto_fight_limit: number
      }>
    }
  }
}
