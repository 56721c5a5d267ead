import type { Grouped, ItemPair, Single } from '../../app/cfg/rows'

/** A battle of a floor. */
export interface PointRow {
  readonly id: number
  readonly cid: number
  readonly fight: number
  /** of the floor, in its last row: for the first victory, and for every day */
  readonly award?: readonly ItemPair[]
  readonly every_award?: readonly ItemPair[]
}
export interface PassRow {
  readonly id: number
  /** the floor for which it is paid */
  readonly explore: number
  readonly award: readonly ItemPair[]
}

declare module '../../app/registry' {
  interface Tables {
    Forbidden: {
      ForbiddenPoint: Grouped<PointRow>
      ForbiddenCarnetAward: PassRow
      Config: Single<{
        /** seconds until the next fight begins by itself, and, as the third, those after which it is skipped */
        readonly auto_fight: readonly number[]
        /** from this floor on fights may follow each other by themselves */
        readonly auto_fight_limit: number
      }>
    }
  }
}
