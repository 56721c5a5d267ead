/** Events and modes of `ComScrollAdapter`. */
export const AdapterEnum = {
  Event_Type: { SELECT_CHANGED: 'SELECT_CHANGED', ITEM_DO_SELECTED: 'ITEM_DO_SELECTED' },
  /** how many cells can be selected */
  Select_Type: { NONE: 0, SINGLE: 1, MULTIPLE: 2 },
  /** the effect of a tap on a cell: select or deselect, select again, select once */
  Item_Select_Type: { NONE: 0, REVERSIBLE: 1, REPEATABLE: 2, UNREPEATABLE: 3 },
} as const

export const HolderEnum = {
  EventType: {
    DATA_CHANGED: 'DATA_CHANGED',
    DATA_CLEARED: 'DATA_CLEARED',
    SELECTED_CHANGED: 'SELECTED_CHANGED',
    ITEM_DO_SELECTED: 'ITEM_DO_SELECTED',
    CHANGE_BY_SELF: 'CHANGE_BY_SELF',
    MARGIN_CHANGED: 'MARGIN_CHANGED',
    ALIGN_CHANGED: 'ALIGN_CHANGED',
  },
  /** place across the way of the list */
  AlignType: { NONE: 0, HEADER: 1, CENTER: 2, FOOTER: 3 },
  ItemState: { LOAD: 0, RENDER: 1, CLEAR: 2 },
} as const

type Member<T> = T[keyof T]
export type SelectType = Member<typeof AdapterEnum.Select_Type>
export type ItemSelectType = Member<typeof AdapterEnum.Item_Select_Type>
export type AlignType = Member<typeof HolderEnum.AlignType>
export type ItemState = Member<typeof HolderEnum.ItemState>

/** whether an element begins or ends its line: when the line is full, always, never */
export const WrapMode = { Auto: 0, Wrap: 1, Nowrap: 2 } as const
export type WrapMode = Member<typeof WrapMode>

/** the order of layers, the lowest first */
export const Layer = { Lowest: 0, Low: 1, Medium: 2, High: 3, Highest: 4 } as const
export type Layer = Member<typeof Layer>

export const Orientation = { Horizontal: 1, Vertical: 2 } as const
export type Orientation = Member<typeof Orientation>

/** whether the player can drag a list */
export const TouchMode = { Disabled: 0, Auto: 1 } as const
export type TouchMode = Member<typeof TouchMode>

/** raised by the scroll manager */
export const ScrollEvent = {
  BEGAN: 1,
  SCROLLING: 2,
  /** the list comes to rest */
  ENDED: 3,
  /** another group lies in the middle; with its index */
  CENTER_CHANGED: 11,
} as const
