import type { ItemPair, Single } from '../../app/cfg/rows'

/** A floor, which can be won once. */
export interface FloorRow {
  readonly id: number
  /** number of the floor's layer */
  readonly order: number
  readonly name: string
  /** the figure of the enemy */
  readonly model: number
  readonly fight_id: number
  readonly award: readonly ItemPair[]
  /** additional stamina; only floors with a box have it */
  readonly award_1?: number
  /** step of the tutorial after this floor */
  readonly guide_id?: number
}
/** The box of a layer, with the id of the layer's last floor. */
export interface BoxRow {
  readonly id: number
  readonly sweep: readonly ItemPair[]
}
export interface ClimbConfig {
  /** the price of a point of stamina: item and amount */
  readonly buy: ItemPair
  /** the last layer that is introduced */
  readonly show: number
  /** up to this floor, a fight can only be skipped from this round on */
  readonly skip?: readonly [floor: number, round: number]
}
export interface TreeConfig extends ClimbConfig {
  /** seconds for which awards gather, and seconds after which they can be claimed */
  readonly time_max: number
  readonly get_limit: number
  /** the third number: seconds after which the chest looks fuller */
  readonly outboard_rewards?: readonly number[]
}

/** seconds for a point of stamina -> range of floors */
export type Recovery = { readonly [seconds: string]: readonly [from: number, to: number] }

declare module '../../welfare/tables' {
  interface TowerConfig extends ClimbConfig {
    readonly upper_limit: number
    readonly recover: Recovery
    /** seconds: until the next fight begins by itself, the same on a floor with a box, and until a fight is skipped */
    readonly auto_fight: readonly [next: number, box: number, skip: number]
    /** floor from which fights may follow each other by themselves */
    readonly auto_fight_limit: number
    /** floor from which the page has a link to the awards for floors */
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
