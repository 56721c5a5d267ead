// TSX without React: an element is the saved node itself. Prefabs are evaluated when the game is built.
import type { SavedComponents } from './components'

export type Pair = readonly [number, number]

/** A node as prefab files hold it: position counts from the parent's anchor point, y goes up. */
export interface SavedNode {
  name: string
  size: Pair
  /** the middle, unless it is written */
  anchor?: Pair
  position: Pair
  scale?: Pair
  /** only written when the node starts hidden */
  active?: false
  opacity?: number
  /** registered name -> saved properties */
  components: Record<string, object | undefined>
  children?: SavedNode[]
}

export type Child = SavedNode | readonly Child[] | false | undefined

/** the only element that is not a block; its other properties are the node's components */
export interface NodeProps extends SavedComponents {
  name: string
  anchor?: Pair
  size?: Pair
  scale?: Pair
  opacity?: number
  hidden?: boolean
  /** components of the game, by the name they are registered under */
  components?: Record<string, object | undefined>
  children?: Child
}

export declare namespace JSX {
  type Element = SavedNode
  /** a block may stand for several nodes in its parent */
  type ElementType = 'node' | ((props: never) => Child)
  interface IntrinsicElements {
    node: NodeProps
  }
  interface ElementChildrenAttribute {
    children: unknown
  }
}

export function childList(child: Child): SavedNode[] {
  if (child === undefined || child === false) {
    return []
  }
  return Array.isArray(child) ? child.flatMap(childList) : [child as SavedNode]
}

function savedNode(props: NodeProps): SavedNode {
  const { name, anchor, size = [0, 0], scale, opacity, hidden, components, children, ...known } = props
  const inner = childList(children)
  return {
    name,
    size,
    position: [0, 0],
    ...(anchor && { anchor }),
    ...(scale && { scale }),
    ...(opacity !== undefined && { opacity }),
    ...(hidden === true && { active: false }),
    components: { ...known, ...components },
    ...(inner.length > 0 && { children: inner }),
  }
}

export function jsx<P>(type: 'node' | ((props: P) => SavedNode), props: P): SavedNode {
  return type === 'node' ? savedNode(props as NodeProps) : type(props)
}
/** @public */
export const jsxs = jsx
/** @public */
export const jsxDEV = jsx
