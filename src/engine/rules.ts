// The rules of a layout, and the sizes that follow from them for a single node.
import type { Node } from './node'

export type Axis = 0 | 1
export type Align = 'start' | 'centre' | 'end' | 'stretch'
/** pixels, or a share of the parent's size */
export type Distance = number | `${number}%`

/** distances to the parent's edges; two opposite ones stretch the node, none centres it */
export interface Pin {
  left?: Distance
  right?: Distance
  top?: Distance
  bottom?: Distance
  /** from the parent's middle, to the right and upwards */
  centreX?: Distance
  centreY?: Distance
  /** on an axis that is not named the node stays where it is */
  loose?: boolean
}

export interface LayoutRules {
  // ---- how the children lie; without a flow they lie on top of each other
  flow?: 'row' | 'column' | 'grid'
  /** of a grid; 0 puts all children into one row of equal widths, 'fit' as many into a row as fit */
  columns?: number | 'fit'
  gap?: number
  /** between the rows of a grid, when it is not `gap` */
  rowGap?: number
  /** top, right, bottom, left */
  padding?: readonly [number, number, number, number]
  /** across the flow; columns stretch, rows centre; 'free' leaves the children where they are */
  align?: Align | 'free'
  /** along the flow, when nothing grows */
  justify?: 'start' | 'centre' | 'end' | 'between'
  /** the last child comes first */
  reverse?: boolean
  /** keeps clear of the phone's notch or home bar */
  safe?: 'top' | 'bottom'
  // ---- how the node lies in its parent
  width?: number
  height?: number
  minWidth?: number
  minHeight?: number
  /** share of the room that is left over */
  grow?: number
  /** own place across the parent's flow */
  self?: Align
  /** out of the flow */
  pin?: Pin
  /** of a pinned node: how much of its width it fills, from 0 to 1 */
  part?: number
  /** the size comes from elsewhere; the layout takes it as it is */
  sized?: boolean
  /** may be larger than its parent, as the contents of a scroll view are */
  overflows?: boolean
  /** a node outside of a layout takes the size that its children need */
  hug?: 'width' | 'height' | 'both'
}

export interface SafeArea {
  top: number
  bottom: number
}

/** The content of a node (a text, a list): tells the layout its size and is told when the layout is done. */
export interface Content {
  /** the height is asked for when the width is known */
  want(axis: Axis, width: number): number
  /** how small it can be made */
  least(axis: Axis, width: number): number
  settled?(): void
}

export type Pair = [number, number]

export interface LayoutBox {
  readonly want: Pair
  readonly least: Pair
  readonly size: Pair
  /** upper left corner inside the parent; NaN: the node stays where it is */
  readonly corner: Pair
  /** the children that share its room, and those that hold on to its edges */
  flowing: Node[]
  pinned: Node[]
  /** the last size and place that the layout has set; later changes by the game's code stay */
  readonly said: [number, number, number, number]
}

export const WIDTH: Axis = 0
export const HEIGHT: Axis = 1
/** the names of the rules, by axis */
export const FIXED = ['width', 'height'] as const
export const BEFORE = ['left', 'top'] as const
export const AFTER = ['right', 'bottom'] as const

/** Every rule is named, so that all rule objects have one shape, which browsers read faster. */
const NO_RULES: { readonly [rule in keyof Required<LayoutRules>]: undefined } = {
  flow: undefined,
  columns: undefined,
  gap: undefined,
  rowGap: undefined,
  padding: undefined,
  align: undefined,
  justify: undefined,
  reverse: undefined,
  safe: undefined,
  width: undefined,
  height: undefined,
  minWidth: undefined,
  minHeight: undefined,
  grow: undefined,
  self: undefined,
  pin: undefined,
  part: undefined,
  sized: undefined,
  overflows: undefined,
  hug: undefined,
}

export const RULE_NAMES = Object.keys(NO_RULES) as (keyof LayoutRules)[]

export function newRules(rules: LayoutRules = {}): LayoutRules {
  return { ...NO_RULES, ...rules }
}

function isHugging({ hug }: LayoutRules, axis: Axis): boolean {
  return hug === 'both' || hug === FIXED[axis]
}

/** whether game code, not the layout, says how large the node is */
export function keepsSize(rules: LayoutRules, axis: Axis): boolean {
  return rules.sized === true && !isHugging(rules, axis) && !isStretched(rules, axis)
}

/** whether nothing inside the node can make it larger or smaller */
export function hasOwnSize({ rules }: Node): boolean {
  return rules !== null && isIndependent(rules, WIDTH) && isIndependent(rules, HEIGHT)
}

function isIndependent(rules: LayoutRules, axis: Axis): boolean {
  return keepsSize(rules, axis) || isStretched(rules, axis) || rules[FIXED[axis]] !== undefined
}

function isStretched({ pin }: LayoutRules, axis: Axis): boolean {
  return pin !== undefined && pin[BEFORE[axis]] !== undefined && pin[AFTER[axis]] !== undefined
}
