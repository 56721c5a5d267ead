// The plain blocks that all others are made of.
import type { IconName } from '../../../art/kit/icon-table'
import type { SavedComponents } from '../../engine/jsx/components'
import type { Child, SavedNode } from '../../engine/jsx/jsx-runtime'
import type { Align, LayoutRules, Pin } from '../../engine/layout'
import { SPACE } from '../theme'
import { plain, skin, whole } from './refs'

/** properties of every block: the name by which the game's code finds it, and its place among its neighbours */
export interface Placed {
  name?: string
  width?: number
  height?: number
  /** takes the room that is left over */
  grow?: boolean | number
  /** starts hidden; its neighbours close up */
  hidden?: boolean
  pin?: Pin
  /** own place across the flow of its parent */
  self?: Align
  /** component of the game on this node, by its registered name: a cell, a panel, a widget */
  is?: string
  /** properties of its components, or further components */
  with?: Record<string, object>
}

/** The pin of a node that covers its parent. */
export const FILLED = { left: 0, right: 0, top: 0, bottom: 0 }

export function placing({ width, height, grow, pin, self }: Placed): LayoutRules {
  const rules: LayoutRules = {}
  if (width !== undefined) rules.width = width
  if (height !== undefined) rules.height = height
  if (pin !== undefined) rules.pin = pin
  if (self !== undefined) rules.self = self
  if (grow !== undefined && grow !== false) rules.grow = Number(grow)
  return rules
}

/** One node of a block. Without a name it gets one with a blank, which look-ups by name skip. */
export function placed(props: Placed, kind: string, parts: SavedComponents, children?: Child): SavedNode {
  const { name = `the ${kind}`, hidden, is, with: own } = props
  const { Layout, ...components } = parts
  return (
    <node
      name={name}
      hidden={hidden}
      Layout={{ ...Layout, ...placing(props) }}
      {...components}
      components={{ ...(is !== undefined && { [is]: {} }), ...own }}
    >
      {children}
    </node>
  )
}

/** paper or glass under a group */
export type Ground =
  | 'panel'
  | 'panelLight'
  | 'row'
  | 'rowOwn'
  | 'rowFirst'
  | 'glass'
  | 'lacquer'
  | 'band'
  | 'pill'
  | 'hollow'
  | 'sheet'
  | 'window'
  | 'bubble'
  | 'bubbleOwn'
  | 'toast'
  | 'plaque'
  | 'nameRibbon'
  | 'headBar'
  | 'footBar'

export interface GroupProps extends Placed {
  gap?: number
  align?: Align
  justify?: LayoutRules['justify']
  padding?: LayoutRules['padding']
  /** `panel` for a summary, `panelLight` for goods, `row` for a list entry, `glass` on pictures, `lacquer` for bright words on paper */
  on?: Ground
  /** a picture under the group instead, by its image name */
  image?: string
  /** one colour under the group instead */
  fill?: string
  columns?: number
  minWidth?: number
  minHeight?: number
  children?: Child
}

const INSIDE = [16, 20, 16, 20] as const

function underlay({ on, image, fill }: GroupProps): SavedComponents {
  if (on !== undefined) {
    return { Sprite: skin(on) }
  }
  if (image !== undefined) {
    return { Sprite: skin(image) }
  }
  return fill === undefined ? {} : { Sprite: plain(fill) }
}

function group(flow: LayoutRules['flow'], props: GroupProps): SavedNode {
  const { gap = SPACE.block, align, justify, padding, on, columns, minWidth, minHeight } = props
  const rules: LayoutRules = { flow, gap, align, justify, columns, minWidth, minHeight }
  const inner = padding ?? (on === undefined ? undefined : INSIDE)
  return placed(props, flow ?? 'layer', { Layout: { ...rules, padding: inner }, ...underlay(props) }, props.children)
}

export function Row(props: GroupProps) {
  return group('row', props)
}

export function Column(props: GroupProps) {
  return group('column', { gap: SPACE.cell, ...props })
}

/** rows of equally wide places */
export function Grid(props: GroupProps & { columns: number }) {
  return group('grid', { gap: SPACE.cell, ...props })
}

/** children lie on top of each other, or where their `pin` says */
export function Layer(props: GroupProps) {
  return group(undefined, props)
}

/** a low panel: notes on the left, one button on the right */
export function Strip(props: GroupProps) {
  return <Row on="panel" height={80} padding={[0, 10, 0, 14]} {...props} />
}

export function Space({ size = SPACE.block }: { size?: number }) {
  return placed({ width: size, height: size }, 'space', {})
}

interface ImageProps extends Placed {
  /** image name as game code writes it; none for a place that the view fills */
  image?: string
  size?: number
  /** stretches only its middle */
  sliced?: boolean
  /** keeps its proportions in any place, for words that are pictures */
  fitted?: boolean
  /** fills the place in its own shape, and is cut off at its sides: for lands that are pictures */
  covering?: boolean
  flip?: boolean
  grey?: boolean
  colour?: string
  opacity?: number
}

export function Image({ image, size, sliced, fitted, covering, flip, grey, colour, opacity, ...props }: ImageProps) {
  const base = image === undefined ? { size: 'custom' as const } : sliced === true ? skin(image) : whole(image)
  const Sprite = {
    ...base,
    ...(fitted && { mode: 'fitted' as const }),
    ...(covering && { mode: 'covering' as const }),
    ...(flip && { flipX: true }),
    ...(grey && { grey }),
    ...(colour && { colour }),
  }
  const node = placed({ width: size, height: size, ...props }, 'image', { Sprite })
  return opacity === undefined ? node : { ...node, opacity }
}

/** `icon` is a name of the drawn kit (art/kit/icon-table.ts), `image` any image name */
export function Icon({ icon, size = 48, ...props }: ImageProps & { icon?: IconName }) {
  return <Image size={size} {...props} image={icon === undefined ? props.image : `icon#${icon}`} />
}

/** an empty place for a figure or effect that the view adds */
export function Holder(props: Placed) {
  return placed(props, 'holder', {})
}

/** the contents of a tab: a panel that loads its prefab when it is first shown */
export function PanelHolder({ prefab, ...props }: Placed & { is: string; prefab?: string }) {
  const own = prefab === undefined ? {} : { [props.is]: { _prefabURL: prefab } }
  return placed({ grow: true, ...props, with: { ...own, ...props.with } }, 'panel', { Layout: { align: 'stretch' } })
}
