import type { ItemPair, Single } from '../../app/cfg/rows'
import type { CardRow } from '../../welfare/tables'

/** A row of the shaft; `id` is its depth. */
export interface MineMapRow {
  readonly id: number
  /** types of its six cells, from the left; 0 is empty */
  readonly content?: readonly number[]
  /** picture of the section that begins here */
  readonly background?: string
  /** objects in the row: column and picture */
  readonly picture?: readonly (readonly [column: number, image: string])[]
}

/** A type of cell. */
export interface MineCellRow {
  readonly id: number
  /** hits that break the cell; without a value it is an item to pick up */
  readonly durability?: number
  /** score for a broken cell */
  readonly integral?: number
  /** picture */
  readonly resource?: string
  /** kind, as `explore` of a tool names it */
  readonly type?: number
  /** effect of a hit with the pick */
  readonly effect?: number
  /** effects around an item: while it lies there, and when it is picked up */
  readonly effect2?: number
}

/** A tool; `id` is its item. */
export interface MineToolRow {
  readonly id: number
  readonly damage?: number
  /** rows and columns that it hits; with mode 2 it hits from the middle of the window */
  readonly type: readonly [rows: number, columns: number, mode: number]
  /** row by row: cells with 0 are left out */
  readonly range: readonly number[]
  /** kinds of cells that the tool can dig */
  readonly explore: readonly number[]
  /** text if the tool can't dig a cell */
  readonly mistake: string
  readonly effect: number
}

/** A target of the automatic miner. */
export interface MineTargetRow {
  readonly id: number
  readonly name: string
  readonly icon_id: string
}

export interface MineConfig {
  /** number of rows for one background picture */
  readonly length: number
  /** first and last row of the part that comes once, and of the part that repeats below it */
  readonly initial: readonly [first: number, last: number]
  readonly circulate: readonly [first: number, last: number]
  /** score for an award */
  readonly aura_schedule?: number
  readonly aura_award?: readonly ItemPair[]
  /** width, number and duration of shakes */
  readonly shock?: readonly [number, number, number]
  /** seconds for the movement of one row */
  readonly speed?: number
  /** highest number of icons; milliseconds between two icons, for spreading, for waiting, and for the flight */
  readonly fly?: readonly [number, number, number, number, number]
  /** highest number of picks that are refilled, and seconds for each */
  readonly max_pick: number
  readonly pick_time: number
}

export interface MineTables {
  Config: Single<MineConfig>
  Map: MineMapRow
  Cell: MineCellRow
  Explore: MineToolRow
  Ai: MineTargetRow
}

declare module '../../app/registry' {
  interface Tables {
    Mining: MineTables
  }
}
declare module '../../commerce/tables' {
  interface PrivilegeTables {
    /** additional picks for holders of the card */
    Mine: CardRow & { readonly mine?: number }
  }
}
