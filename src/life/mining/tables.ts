import type { ItemPair, Single } from '../../app/cfg/rows'
import type { CardRow } from '../../welfare/tables'

/** A row of the shaft, by its depth. */
export interface MineMapRow {
  readonly id: number
  /** kinds of its six cells, from the left; 0 is empty */
  readonly content?: readonly number[]
  /** of the section that begins here */
  readonly background?: string
  /** objects in the row: column and picture */
  readonly picture?: readonly (readonly [column: number, image: string])[]
}

/** A type of cell. */
export interface MineCellRow {
  readonly id: number
  /** hits that break it; without any it is something to pick up */
  readonly durability?: number
  /** score for breaking it */
  readonly integral?: number
  /** picture */
  readonly resource?: string
  /** kind, as `explore` of a tool names it */
  readonly type?: number
  /** of a blow with the pick */
  readonly effect?: number
  /** around a thing that lies there, and when it is picked up */
  readonly effect2?: number
}

/** A tool, by its item. */
export interface MineToolRow {
  readonly id: number
  readonly damage?: number
  /** rows and columns that it hits; 2 hits from the middle of the window, wherever it was put */
  readonly type: readonly [rows: number, columns: number, mode: number]
  /** row by row: 0 is left out */
  readonly range: readonly number[]
  /** kinds of cells that it digs */
  readonly explore: readonly number[]
  /** told where it can't dig */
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
  /** rows of one picture of the background */
  readonly length: number
  /** first and last row of the part that comes once, and of the part that repeats below it */
  readonly initial: readonly [first: number, last: number]
  readonly circulate: readonly [first: number, last: number]
  /** score for one award */
  readonly aura_schedule?: number
  readonly aura_award?: readonly ItemPair[]
  /** width of a shake, how many, and how long each takes */
  readonly shock?: readonly [number, number, number]
  /** seconds in which a row passes */
  readonly speed?: number
  /** icons at most; milliseconds between two, to spread, to wait, to fly */
  readonly fly?: readonly [number, number, number, number, number]
  /** picks that gather by themselves, and seconds for each */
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
    /** by card: picks that may gather besides */
    Mine: CardRow & { readonly mine?: number }
  }
}
