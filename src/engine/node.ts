import type { Component } from './component'
import { copyNode } from './copy'
import { frame, noteSwitch, unsettle } from './frame'
import { isBehindGround } from './ground'
import type { Content, LayoutBox, LayoutRules } from './layout'
import { activate, deactivate, doomNode, wake } from './lifecycle'
import type { Rect, Vec2 } from './math'
import { NodeEvent } from './node-events'
import { boundingBox, boxAt, placeNow, toLocal, toWorld } from './place'
import { type AnyComponentClass, type ComponentClass, componentClass } from './registry'
import type { Batch, Placement } from './render'
import { Spatial } from './spatial'

/** draws a node */
export interface Painter {
  draw?(batch: Batch, at: Placement): void
}

/** cuts off children at the node's edges; always top, right, bottom, left */
export interface Cutter {
  /** how far beyond the edges they are seen */
  readonly bleed: readonly [number, number, number, number]
  /** how far they fade at the edges */
  readonly soft: readonly [number, number, number, number]
  readonly inverted: boolean
}

/** an asset that stays as long as the node does */
interface Held {
  addRef(): unknown
  decRef(): unknown
}

let made = 0

/** smaller nodes only mark a place */
const SPECK = 8
/** a pressed control is drawn smaller than it was touched: at least so much of its size is left */
const PRESSED = 0.9

/** A thing in the scene. Its position counts from its parent's anchor point, y goes up. */
export class Node extends Spatial {
  readonly uuid = `node${++made}`
  /** a tag for the game's own use */
  layer = 0
  /** stays when the scene is cleared */
  persistent = false
  isValid = true
  /** written when the node is drawn, see `worldPosition` */
  readonly world: Placement = { a: 1, b: 0, c: 0, d: 1, tx: 0, ty: 0, alpha: 1 }
  /** the layout rules for the node and its children; null: the layout leaves them alone */
  rules: LayoutRules | null = null
  /** tells the layout how much room the node wants for itself */
  content: Content | null = null
  /** the parent whose layout places this node even without a flow: the one of its prefab */
  placedBy: Node | null = null
  /** the layout's own notes */
  box: LayoutBox | null = null
  painter: Painter | null = null
  mask: Cutter | null = null
  /** share of the painter's colour that is seen, 0 to 1; children fade with it */
  ink = 1
  /** less than 1 while a button takes no taps; children fade with it */
  clarity = 1
  /** a smaller node can also be touched around its edge, as if it were so wide and high on the screen */
  leastTouch = 0
  /** follows fingers, also one that came down too early to tap */
  isDragged = false
  /** narrows where the node is touched, in its own space */
  touchArea: ((x: number, y: number) => boolean) | null = null

  /** not drawn for the moment; nothing else changes */
  culled = false
  /** drawn above all that stands beside its parent, though it goes where the parent goes */
  isLifted = false

  private inside: Node | null = null
  private held: readonly Held[] = []
  private list: Node[] = []
  private parts: readonly Component[] = []
  private isActive = true
  private isLive = false
  private isLevelOrder = false

  constructor(public name = '') {
    super()
  }

  // ---------------------------------------------------------------- family

  get parent(): Node | null {
    return this.inside
  }

  /** order is draw order */
  get children(): readonly Node[] {
    return this.list
  }

  addChild<T extends Node>(child: T, index = this.list.length): T {
    const before = child.inside
    before?.takeOut(child)
    ;(child as Node).inside = this
    if (index >= this.list.length) {
      this.list.push(child)
    } else {
      this.list = [...this.list.slice(0, Math.max(0, index)), child, ...this.list.slice(Math.max(0, index))]
    }
    if (before !== this) {
      before?.lost(child)
      this.emit(NodeEvent.ChildAdded, child)
      child.moved(before)
    }
    child.redraw()
    unsettle(child)
    return child
  }

  removeFromParent(): void {
    const before = this.inside
    if (before?.takeOut(this)) {
      this.inside = null
      before.lost(this)
      this.moved(before)
    }
  }

  get siblingIndex(): number {
    return this.inside?.list.indexOf(this) ?? 0
  }

  set siblingIndex(index: number) {
    if (this.inside !== null && index !== this.siblingIndex) {
      this.inside.addChild(this, index < 0 ? this.inside.list.length + index : index)
    }
  }

  removeAllChildren(): void {
    for (const child of [...this.list]) {
      child.removeFromParent()
    }
  }

  destroyAllChildren(): void {
    for (const child of [...this.list]) {
      child.destroy()
    }
  }

  /** Removes the node at once; its components are told at the end of the frame. */
  destroy(): void {
    if (!this.isValid) {
      return
    }
    doomNode(this)
    const before = this.inside
    if (before?.takeOut(this)) {
      before.lost(this)
    }
  }

  getChild(name: string): Node | null {
    return this.list.find((child) => child.name === name) ?? null
  }

  /** 'a/b/c': a child's child's child */
  find(path: string): Node | null {
    let node: Node | null = this
    for (const name of path.split('/')) {
      node = node?.getChild(name) ?? null
    }
    return node
  }

  isBelow(other: Node): boolean {
    for (let node: Node | null = this; node !== null; node = node.inside) {
      if (node === other) {
        return true
      }
    }
    return false
  }

  // ---------------------------------------------------------------- awake or not

  get active(): boolean {
    return this.isActive
  }

  set active(active: boolean) {
    if (active === this.isActive) {
      return
    }
    this.isActive = active
    if (this.inside?.isLive) {
      noteSwitch(this, active)
    }
    this.followParent()
    if (this.inside !== null) {
      unsettle(this)
    }
  }

  override get activeInHierarchy(): boolean {
    return this.isLive
  }

  protected override get isInSight(): boolean {
    return this.isLive && this.isValid && !isBehindGround(this)
  }

  /** for the engine: sets whether the node is in the scene, without starting components */
  setLive(isLive: boolean): void {
    this.isLive = isLive
  }

  private followParent(): void {
    const isLive = this.isActive && this.isValid && (this.inside?.isLive ?? false)
    if (isLive !== this.isLive) {
      if (isLive) {
        activate(this)
      } else {
        deactivate(this)
      }
    }
  }

  private takeOut(child: Node): boolean {
    const rest = this.list.filter((one) => one !== child)
    if (rest.length === this.list.length) {
      return false
    }
    child.redraw()
    this.list = rest
    return true
  }

  private lost(child: Node): void {
    unsettle(this)
    this.emit(NodeEvent.ChildRemoved, child)
  }

  private moved(before: Node | null): void {
    this.emit(NodeEvent.Parent, before)
    this.followParent()
  }

  /** keeps an asset in memory until the node is destroyed */
  hold(asset: Held): void {
    asset.addRef()
    this.held = [...this.held, asset]
  }

  /** the assets that the node was made from, which its copies need, too */
  get holdings(): readonly Held[] {
    return this.held.length > 0 || this.inside === null ? this.held : this.inside.holdings
  }

  /** for the engine: the last that is heard of a destroyed node */
  buried(): void {
    this.offAll()
    this.isLive = false
    this.inside = null
    for (const one of this.held) {
      one.decRef()
    }
    this.held = []
  }

  // ---------------------------------------------------------------- on the screen

  /** draws the nodes below in level order: the first node of every child, then the second of every child */
  get levelOrder(): boolean {
    return this.isLevelOrder
  }

  set levelOrder(levelOrder: boolean) {
    this.isLevelOrder = levelOrder
    this.redraw()
  }

  /** the layout, and children that are pinned to the edges, depend on the size */
  protected override resized(): void {
    unsettle(this)
    if (this.rules === null) {
      for (const child of this.list) {
        if (child.rules !== null) {
          frame.unsettled.add(child)
        }
      }
    }
  }

  get worldPosition(): Vec2 {
    const { tx, ty } = placeNow(this)
    return { x: tx, y: ty }
  }

  setWorldPosition(x: number, y: number): void {
    const at = this.inside === null ? { x, y } : toLocal(this.inside, x, y)
    this.setPosition(at.x, at.y)
  }

  /** from the node's space, which starts at its anchor point, to that of the screen */
  toWorld(x: number, y: number): Vec2 {
    return toWorld(this, x, y)
  }

  toLocal(worldX: number, worldY: number): Vec2 {
    return toLocal(this, worldX, worldY)
  }

  /** in the parent's space */
  boundingBox(): Rect {
    return boundingBox(this)
  }

  worldBox(): Rect {
    return boxAt(this, placeNow(this))
  }

  /** whether a touch there is meant for the node */
  hit(worldX: number, worldY: number): boolean {
    return this.covers(worldX, worldY, this.leastTouch)
  }

  /** whether a finger that went down on the node is still on it, be it at its rim */
  keeps(worldX: number, worldY: number): boolean {
    return this.covers(worldX, worldY, this.leastTouch, PRESSED)
  }

  /** `least`: size on the screen that the node is taken to have at least; `drawn`: how much of its size is seen */
  covers(worldX: number, worldY: number, least = 0, drawn = 1): boolean {
    const seen = toLocal(this, worldX, worldY)
    const [x, y] = [seen.x * drawn, seen.y * drawn]
    const { a, b, c, d } = this.world
    const around = (size: number, scale: number) => (size >= SPECK ? Math.max(0, least / scale - size) / 2 : 0)
    const [beside, over] = [around(this.width, Math.hypot(a, b)), around(this.height, Math.hypot(c, d))]
    const left = x + this.width * this.anchorX + beside
    const below = y + this.height * this.anchorY + over
    const isInside = left >= 0 && below >= 0 && left <= this.width + 2 * beside && below <= this.height + 2 * over
    return isInside && this.scaleX !== 0 && this.scaleY !== 0 && (this.touchArea?.(x, y) ?? true)
  }

  // ---------------------------------------------------------------- components

  get components(): readonly Component[] {
    return this.parts
  }

  addComponent<T extends Component>(cls: ComponentClass<T>): T {
    const component = new cls()
    this.attach(component)
    return component
  }

  /** for the engine: a component that was made elsewhere */
  attach(component: Component): void {
    ;(component as { node: Node }).node = this
    this.parts = [...this.parts, component]
    component.attached?.()
    if (this.isLive) {
      wake(component)
    }
  }

  dropComponent(component: Component): void {
    this.parts = this.parts.filter((one) => one !== component)
    this.painterChanged()
  }

  /** for the engine: one of the components that can be seen was switched on or off */
  painterChanged(): void {
    this.painter = this.parts.find((one) => one.draw !== undefined && one.isAwake) ?? null
    this.redraw()
  }

  /** subclasses count as well */
  getComponent<T extends Component>(cls: AnyComponentClass<T> | string): T | null {
    const wanted = typeof cls === 'string' ? componentClass(cls) : cls
    return wanted === undefined ? null : ((this.parts.find((one) => one instanceof wanted) as T | undefined) ?? null)
  }

  getComponents<T extends Component>(cls: AnyComponentClass<T>): T[] {
    return this.parts.filter((one) => one instanceof cls) as T[]
  }

  getComponentInChildren<T extends Component>(cls: AnyComponentClass<T>): T | null {
    let found = this.getComponent(cls)
    for (let i = 0; found === null && i < this.list.length; i++) {
      found = (this.list[i] as Node).getComponentInChildren(cls)
    }
    return found
  }

  getComponentsInChildren<T extends Component>(cls: AnyComponentClass<T>): T[] {
    return [...this.getComponents(cls), ...this.list.flatMap((child) => child.getComponentsInChildren(cls))]
  }

  /** copies the node with its saved properties and inner references, without listeners and present state */
  clone(): this {
    return copyNode(this) as this
  }
}
