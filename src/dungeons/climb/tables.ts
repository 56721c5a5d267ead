import type { ItemPair, Single } from '../../app/cfg/rows'

/** A floor that is won once. */
export interface FloorRow {
  readonly id: number
  /** number of its layer */
  readonly order: number
  readonly name: string
  /** figure of who waits there */
  readonly model: number
  readonly fight_id: number
  readonly award: readonly ItemPair[]
  /** stamina that it gives besides; only floors with a box do */
  readonly award_1?: number
  /** step of the tutorial after it */
  readonly guide_id?: number
}
/** The box of a layer, by its last floor. */
export interface BoxRow {
  readonly id: number
  readonly sweep: readonly ItemPair[]
}
export interface ClimbConfig {
  /** thing, and how much of it a point of stamina costs */
  readonly buy: ItemPair
  /** the last layer that is introduced */
  readonly show: number
  /** up to this floor a fight can't be skipped before this round */
  readonly skip?: readonly [floor: number, round: number]
}
export interface TreeConfig extends ClimbConfig {
  /** seconds for which awards gather, and those after which they can be taken */
  readonly time_max: number
  readonly get_limit: number
  /** the third one: seconds after which the chest looks fuller */
  readonly outboard_rewards?: readonly number[]
}

/** seconds for a point of stamina -> floors at which it takes so long */
export type Recovery = { readonly [seconds: string]: readonly [from: number, to: number] }

declare module '../../welfare/tables' {
  interface TowerConfig extends ClimbConfig {
    readonly upper_limit: number
    readonly recover: Recovery
    /** seconds until the next fight begins by itself, those on a floor with a box, those after which it is skipped */
    readonly auto_fight: readonly [next: number, box: number, skip: number]
    /** from this floor on fights may follow each other by themselves */
    readonly auto_fight_limit: number
    /** from this floor on the page leads to the awards for floors */
    readonly reveal: number
  }
  interface TowerTables {
    TowerLayer: FloorRow
    TowerReward: BoxRow
  }
}
declare module '../../app/registry' {
  interface Tables {
    Tree: { TreeLayer: FloorRow; TreeReward: BoxRow; Config: Single<TreeConfig> }
  }
}
