// The properties that the game's own widgets save in prefabs. Other components are named with `is` and `with`.
import type { Taps } from '../../engine'
import type { Edges, NodeRef } from '../../engine/jsx/components'

export interface SavedList {
  /** columns of a vertical list, lines of a horizontal one */
  columns?: number
  /** between cells: across, down */
  gap?: readonly [number, number]
  /** free space around all cells, for dots and rings that reach over them */
  padding?: Edges
  horizontal?: boolean
  /** false makes a cell for every entry */
  virtual?: boolean
  /** cells are as long as their contents need */
  uneven?: boolean
  /** fewer cells than fit stand in the middle */
  centre?: boolean
  /** one page at a time */
  paged?: boolean
  /** template of the cells: the first child of the content */
  cell: NodeRef
  /** shown while there are no entries */
  empty?: NodeRef
  /** it is as long as its entries, up to this */
  most?: number
  /** so many cells share the whole height */
  fit?: number
}

export interface SavedStars {
  _starImg?: string
  _hideMore?: boolean
  _showEmpty?: boolean
}

declare module '../../engine/jsx/components' {
  interface SavedComponents {
    XList?: SavedList
    UiScrollList?: SavedList
    TabBar?: SavedList
    XButton?: { taps?: Taps }
    BaseButton?: { taps?: Taps }
    XToggle?: object
    ComStars?: SavedStars
    BaseItem?: { itemScale?: number; canClick?: boolean }
    ComBuyButton?: { autoCheck?: boolean; showStorage?: boolean; autoHideCosts?: boolean; itemIconScale?: number }
    ComCostList?: object
    CurrencyPanel?: object
    OwnBars?: { top: boolean; bottom: boolean; back?: boolean }
    RoleIcon?: object
    TabBarCom?: object
  }
}
