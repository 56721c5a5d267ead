import type { ItemPair } from '../../app/cfg/rows'

/** A statue in the city. */
export interface StatueRow {
  readonly id: number
  readonly rank_type: number
  /** place of the statue */
  readonly order: number
  readonly title_id: number
  /** the text about the worshipped leader */
  readonly desc: string
}

/** A figure that opens a feature. */
export interface CityFigureRow {
  readonly id: number
  /** UI id, maybe with a tab behind "#" */
  readonly module: string
  /** number of merged servers from which the figure is there */
  readonly show?: number
  readonly pos: readonly [x: number, y: number]
  readonly name: string
  readonly model_id: number
  /** the plate behind the name */
  readonly img_name: string
}

declare module '../../home/frame/notices/tables' {
  interface CityConfig {
    /** from and to, as 193000 */
    readonly bonfire_time: readonly [from: number, to: number]
    /** seconds between two awards, and the possible awards */
    readonly bonfire_award: readonly [seconds: number, ...awards: ItemPair[]]
    /** awards of a day */
    readonly bonfire_award_num: number
    readonly bonfire_explain: string
    /** worships a day for each statue, and the award of each */
    readonly worship_award: readonly [count: number, award: ItemPair]
    /** bubbles over a player at most, and for how long */
    readonly show_chat: readonly [most: number, seconds: number]
    readonly week_text: string
  }
  interface CityActivityRow {
    readonly name?: string
    readonly reward_show?: readonly ItemPair[]
  }
  interface CityTables {
    /** by `order` */
    ShowModle: StatueRow
    Module: CityFigureRow
  }
}
