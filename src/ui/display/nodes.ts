import { Handler } from '../../app/Handler'
import {
  Component,
  Label,
  Layout,
  Node,
  RichText,
  Shape,
  Skeleton,
  Sprite,
  stopTweens,
  tween,
  type Vec2,
  Widget,
} from '../../engine'
import type { UiScrollList } from '../lists/UiScrollList'
import type { XList } from '../lists/XList'
import type { BaseButton } from '../widgets/BaseButton'

const MOST_TABS = 5
const TAB_STRIP = 513

const nodeOf = (target: Node | Component | null | undefined): Node | null =>
  target instanceof Component ? target.node : (target ?? null)

/** A new node for a name, or the one that is given; as large as its parent unless `fullStretch` is false. */
export function createNode(name: string | Node, fullStretch = true, parent?: Node | null, index?: number): Node {
  const node = name instanceof Node ? name : new Node(name)
  if (fullStretch && typeof name === 'string') {
    node.addComponent(Widget).stretch()
  }
  parent?.addChild(node, index)
  return node
}

// ---------------------------------------------------------------- looks

const GREYABLE = [Sprite, Skeleton, Label] as const

/** Takes the colour from a node and all below it, or gives it back; of words only the outline loses it. */
export function setNodeGray(target: Node | Component | null, grey: boolean): void {
  const node = nodeOf(target)
  for (const type of GREYABLE) {
    for (const painter of node?.getComponentsInChildren<Component>(type) ?? []) {
      ;(painter as Sprite).grey = grey
    }
  }
}

/** A size that its layout keeps, too. */
export function resize(node: Node | null, width: number, height?: number): void {
  if (node) {
    const rules = node.getComponent(Layout) ?? node.addComponent(Layout)
    Object.assign(rules, { width, ...(height !== undefined && { height }) })
    node.setSize(width, height ?? node.height)
  }
}

/** Tints the node's own picture; without a colour it gets its original colours. */
export function setColorFilter<T extends Node | Component>(target: T, tint?: string | null): T {
  const colour = tint ?? '#FFFFFF'
  const painter = target instanceof Component ? target : painterOf(target)
  if (painter) {
    ;(painter as Sprite).colour = colour.startsWith('#') ? colour : `#${colour}`
  }
  return target
}

function painterOf(node: Node): Component | null {
  return (
    node.getComponent(Sprite) ??
    node.getComponent(Label) ??
    node.getComponent(RichText) ??
    node.getComponent(Skeleton) ??
    node.getComponent(Shape)
  )
}

/** Blinks for ever, and fades out first. @public */
export function opacityAniHide(node: Node, seconds: number, handler?: Handler): void {
  fade(node, seconds, 0, handler)
}

/** Blinks for ever, and fades in first. @public */
export function opacityAniShow(node: Node, seconds: number, handler?: Handler): void {
  fade(node, seconds, 255, handler)
}

function fade(node: Node, seconds: number, opacity: number, handler?: Handler): void {
  stopTweens(node)
  tween(node)
    .to(seconds, { opacity })
    .call(() => {
      handler?.run()
      if (node.isValid) {
        fade(node, seconds, 255 - opacity, handler)
      }
    })
    .start()
}

// ---------------------------------------------------------------- touches

function isPressable(node: Node): boolean {
  const button = node.getComponent<BaseButton>('BaseButton')
  return !button || button.interactable
}

/** The active children under a point of the screen, the nearest first; buttons that are switched off don't count. */
export function getTouchedChildren(target: Node | Component | null, point: Vec2, includeAll = false): Node[] {
  const parent = nodeOf(target)
  if (!parent || !point) {
    return []
  }
  const { x, y } = parent.toLocal(point.x, point.y)
  const distance = (node: Node) => Math.hypot(node.x - x, node.y - y)
  return parent.children
    .filter((child) => child.active && (includeAll || isPressable(child)) && child.hit(point.x, point.y))
    .sort((a, b) => distance(a) - distance(b))
}

/** @public */
export function getTouchedChildIndex(target: Node | Component | null, point: Vec2, includeAll = false): number {
  const [first] = getTouchedChildren(target, point, includeAll)
  return first ? first.siblingIndex : -1
}

// ---------------------------------------------------------------- lists

type ListPlace<T extends Component> = Node | T | null | undefined

function listOf<T extends Component>(target: ListPlace<T>, name: string): T | null {
  return nodeOf(target)?.getComponent<T>(name) ?? null
}

/** Replaces the entries of a list; without data the list stays as it is. */
export function setListData<T>(target: ListPlace<UiScrollList>, data?: readonly T[] | null): UiScrollList | null {
  const list = listOf(target, 'UiScrollList')
  return list && data ? list.setListData(data) : list
}

export function setXListData<T>(target: ListPlace<XList>, data?: readonly T[] | null): XList | null {
  const list = listOf(target, 'XList')
  if (list && data) {
    list.data = data as T[]
  }
  return list
}

/** Shows the parent's first child once for each entry. */
export function setimpleList<T>(parent: Node, data: readonly T[], handler: Handler): void {
  const template = parent.children[0]
  if (!template) {
    return
  }
  // copies are made before anything is drawn: a mark that the first one gets isn't theirs
  while (parent.children.length < data.length) {
    parent.addChild(template.clone())
  }
  for (const [index, node] of [...parent.children].entries()) {
    node.active = index < data.length
    if (node.active) {
      handler.runWith({ node, index, data: data[index] })
    }
  }
}

/** A strip of tabs is as wide as its tabs, or scrolls when there are many. @public */
export function setTabPagesSize(list: UiScrollList): void {
  list.setCompleteHandler(
    Handler.create(list, () => {
      list.node.width = list.childLength > MOST_TABS ? TAB_STRIP : list.contentW
      list.scrollView.horizontal = list.contentW > list.node.width
    }),
  )
}
