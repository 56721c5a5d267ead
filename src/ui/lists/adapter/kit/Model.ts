import type { Handler } from '../../../../app/Handler'
import type { Node, Size, Vec2 } from '../../../../engine'
import { HolderEnum, type ItemState, Layer, WrapMode } from '../enums'

/** How an entry lies among the others. */
export class Element {
  wrapBeforeMode: WrapMode = WrapMode.Wrap
  wrapAfterMode: WrapMode = WrapMode.Nowrap
  /** takes no room */
  ignoreLayout = false
  /** takes room, and has no cell */
  placeholder = false
  minSize: Size = { width: 0, height: 0 }
  preferredSize: Size = { width: 0, height: 0 }
  flexibleSize: Size = { width: 0, height: 0 }
  layer: Layer = Layer.Lowest
  fixed = false
  fixedOffset = 0
  fixedSpacing: number | null = null
  handlers: { [name: string]: Handler } = {}
}

/** An entry as the layout sees it. */
// biome-ignore lint/suspicious/noExplicitAny: each list has entries of its own
export class Model<T = any> {
  readonly element = new Element()
  size: Size
  readonly scale: Vec2
  readonly anchorPoint: Vec2
  /** the room that it got, and its middle, counted from the beginning of the content */
  readonly layoutSize: Size = { width: 0, height: 0 }
  readonly position: Vec2 = { x: 0, y: 0 }
  state: ItemState = HolderEnum.ItemState.LOAD
  isValid = true
  /** draws its cell again, when it has one; true draws all stages at once */
  update: (all?: unknown) => void = () => {}

  constructor(
    public data: T,
    public index: number,
    /** the template of its cells */
    readonly prefab: Node,
    readonly code: string,
  ) {
    this.size = { width: prefab.width, height: prefab.height }
    this.scale = { x: prefab.scaleX, y: prefab.scaleY }
    this.anchorPoint = { x: prefab.anchorX, y: prefab.anchorY }
  }
}
