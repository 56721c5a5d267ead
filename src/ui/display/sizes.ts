import { GlobalVar } from '../../app/GlobalVar'
import { clamp, game, Node, type Rect, type Size, type Vec2, Widget } from '../../engine'

/** room that views keep free at the lower end of phones with a notch */
const FOOT = 50
/** share of the notch that views keep free */
const NOTCH_SHARE = 0.7

const isNumber = (value: unknown): value is number => typeof value === 'number' && Number.isFinite(value)

export function getVisibleSize(): Size {
  return { width: game.view.width, height: game.view.height }
}

/** Where views place their contents. */
export function getSafeSize(): Rect {
  const { width, height, safe } = game.view
  const { webNotchHeight } = GlobalVar
  // the host's notch doesn't belong to the phone's own safe area
  const top = safe.top === webNotchHeight ? 0 : safe.top
  const area = { x: 0, y: safe.bottom, width, height: height - safe.bottom - top }
  if (area.height < height) {
    const notch = height - area.height - area.y
    return { ...area, y: FOOT, height: height - NOTCH_SHARE * notch - FOOT }
  }
  return webNotchHeight === 0 ? area : { ...area, y: FOOT, height: area.height - FOOT - webNotchHeight }
}

/** @public */
export function getNodeSize(node: Node | null): Size {
  return { width: node?.width ?? 0, height: node?.height ?? 0 }
}

export interface SizeChange {
  width?: number
  height?: number
  scaleX?: number
  scaleY?: number
  scaleZ?: number
}

/** Changes the sizes that are numbers. A node that was sized by the layout keeps this size from now on. */
export function setNodeSize(node: Node | null, { width, height, scaleX, scaleY }: SizeChange): void {
  if (!node) {
    return
  }
  node.setSize(isNumber(width) ? width : node.width, isNumber(height) ? height : node.height)
  if (node.rules && !node.rules.sized) {
    Object.assign(node.rules, isNumber(width) && { width }, isNumber(height) && { height })
  }
  node.setScale(isNumber(scaleX) ? scaleX : node.scaleX, isNumber(scaleY) ? scaleY : node.scaleY)
}

export function setPosition(node: Node | null, x?: number | null, y?: number | null): void {
  node?.setPosition(isNumber(x) ? x : node.x, isNumber(y) ? y : node.y)
}

/** @public */
export function setNodeAnchor(node: Node | null, x?: number | null, y?: number | null): void {
  node?.setAnchor(isNumber(x) ? x : node.anchorX, isNumber(y) ? y : node.anchorY)
}

/** The point, or the nearest one inside the rectangle. @public */
export function getPositionInBound<Point extends Vec2>(position: Point, bound: Rect, out = { ...position }): Point {
  out.x = clamp(position.x, bound.x, bound.x + bound.width)
  out.y = clamp(position.y, bound.y, bound.y + bound.height)
  return out
}

export interface WidgetChange {
  /** 0 once, 1 when the parent's size changes, 2 always */
  alignMode?: number
  isAlignTop?: boolean
  isAlignBottom?: boolean
  isAlignLeft?: boolean
  isAlignRight?: boolean
  top?: number
  bottom?: number
  left?: number
  right?: number
}

const MODES = ['once', 'resize', 'always'] as const
const SIDES = [
  ['top', 'isAlignTop'],
  ['bottom', 'isAlignBottom'],
  ['left', 'isAlignLeft'],
  ['right', 'isAlignRight'],
] as const

/** Holds a node at distances from its parent's edges. */
export function setWidget(target: Node | Widget, change: WidgetChange): Widget {
  const widget = target instanceof Node ? (target.getComponent(Widget) ?? target.addComponent(Widget)) : target
  for (const [side, flag] of SIDES) {
    if (change[flag] === false) {
      widget[side] = undefined
    } else if (change[side] !== undefined || change[flag]) {
      widget[side] = change[side] ?? widget[side] ?? 0
    }
  }
  if (change.alignMode !== undefined) {
    widget.mode = MODES[change.alignMode] ?? 'resize'
  }
  widget.alignNow()
  return widget
}
