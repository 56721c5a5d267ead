import { GameComponent } from '../../app/GameComponent'
import { GmsMgr } from '../../app/GmsMgr'
import { zq } from '../../app/zq'
import { type Node, register, ScrollView, Sprite, Widget } from '../../engine'

export const RdPosition = {
  Central: 0,
  Top_Right: 1,
  Top_Left: 2,
  Bottom_Right: 3,
  Bottom_Left: 4,
  Top_Central: 5,
  Bottom_Central: 6,
  Right_Middle: 7,
  Left_Middle: 8,
} as const
export type RdPosition = (typeof RdPosition)[keyof typeof RdPosition]

/** distances from the edges; missing ones stay as they were */
export type Offset = readonly (number | undefined)[] | { x?: number; y?: number } | null | undefined

type Side = 'left' | 'right' | 'top' | 'bottom' | 'centreX' | 'centreY'
/** which distances the offsets give, by position */
const SIDES: { readonly [position: number]: readonly [x: Side, y: Side] } = {
  [RdPosition.Central]: ['centreX', 'centreY'],
  [RdPosition.Top_Right]: ['right', 'top'],
  [RdPosition.Top_Left]: ['left', 'top'],
  [RdPosition.Bottom_Right]: ['right', 'bottom'],
  [RdPosition.Bottom_Left]: ['left', 'bottom'],
  [RdPosition.Top_Central]: ['centreX', 'top'],
  [RdPosition.Bottom_Central]: ['centreX', 'bottom'],
  [RdPosition.Right_Middle]: ['right', 'centreY'],
  [RdPosition.Left_Middle]: ['left', 'centreY'],
}
const FREE = {
  left: undefined,
  right: undefined,
  top: undefined,
  bottom: undefined,
  centreX: undefined,
  centreY: undefined,
}

/** heard on the node of a badge: whether it is lit now */
export const BADGE_CHANGED = 'badge-changed'
/** heard on every list around a badge that has changed, or that is shown or hidden with its button */
export const BADGE_INSIDE = 'badge-inside'

const DOT = 1
/** small and golden: something could grow */
const PIP = 2
const NEW = 3
const SMALL = 0.7
const IMAGE = 'common1#red_0'
export const DOT_IMAGE = `${IMAGE}${DOT}`
export const PIP_IMAGE = `${IMAGE}${PIP}`

function* listsAround(node: Node): Generator<ScrollView> {
  for (let at = node.parent; at; at = at.parent) {
    const list = at.getComponent(ScrollView)
    if (list) {
      yield list
    }
  }
}

/** The cells of a long list may all be lit at once. */
function isAmongMany(node: Node): boolean {
  const [list] = listsAround(node)
  return list?.vertical === true
}

/** Shows a badge on its node while a red-dot id, or any of several, is lit. */
export class RdComp extends GameComponent {
  static override readonly saved: readonly string[] = ['target', 'position', 'offsetX', 'offsetY', 'redId', 'isSmall']
  /** as badges are in long lists */
  isSmall = false
  /** A count that is set by hand stands for possible growth. */
  private grows = false
  private _target: Node | null = null
  private _redId = 0
  private _redIds: readonly number[] = []
  private _times = 0
  private _position: RdPosition = RdPosition.Top_Right
  private _offsetX = 0
  private _offsetY = 0
  /** the badge was made here, and goes with this component */
  private isOwn = false
  private image = 0
  /** ids that this component follows, with their listeners */
  private heard: (readonly [id: number, listener: (event: unknown, count: number) => unknown])[] = []

  get times(): number {
    return this._times
  }

  /** The id that lights the badge; 0 if its count was set by hand. */
  get litId(): number {
    return this._redId || (this._redIds.find((id) => (zq.rd.checkRedTimes(id) ?? 0) > 0) ?? 0)
  }

  /** The node that is shown as badge; one is made when the badge lights up for the first time. */
  get target(): Node | null {
    return this._target
  }

  set target(target: Node | null) {
    this.dropOwnTarget()
    this._target = target
    this.setOffset()
    if (this._redId > 0 && this.hasLoaded) {
      zq.rd.checkShowRed(this._redId)
    }
  }

  get position(): RdPosition {
    return this._position
  }

  set position(position: RdPosition) {
    this._position = position
    this.setOffset()
  }

  get offsetX(): number {
    return this._offsetX
  }

  set offsetX(x: number) {
    this.setOffset([x])
  }

  get offsetY(): number {
    return this._offsetY
  }

  set offsetY(y: number) {
    this.setOffset({ y })
  }

  get redId(): number {
    return this._redId
  }

  set redId(id: number) {
    this.setRedID(id)
  }

  /** A node that was never shown hears nothing, so that it has nothing to let go of. */
  override onLoad(): void {
    super.onLoad()
    this.hear()
    this.refresh()
  }

  /** The lists around it look for badges anew, since its button may have been shown or hidden. */
  override onEnable(): void {
    this.tellLists()
  }

  override onDisable(): void {
    this.tellLists()
  }

  override onDestroy(): void {
    this.stopListening()
    this.dropOwnTarget()
    super.onDestroy()
  }

  private dropOwnTarget(): void {
    if (this.isOwn) {
      this._target?.destroy()
      this._target = null
      this.isOwn = false
    }
  }

  // ---------------------------------------------------------------- which badge

  setRedID(id: number | null | undefined): this {
    const next = Math.max(id ?? 0, 0)
    if (next !== this._redId) {
      this._redId = next
      return this.follow()
    }
    // it may have been told something else by hand meanwhile
    this.refresh()
    return this
  }

  /** A single id is bound as one, without those of before. */
  setRedIDs(ids: number | readonly number[] | null | undefined): this {
    const isList = typeof ids === 'object' && ids !== null
    if (isList || this._redIds.length > 0) {
      this._redIds = isList ? ids : []
      this.follow()
    }
    return isList ? this : this.setRedID(ids as number)
  }

  /** Follows the new ids. Counts that were set by hand are dropped, since a cell that is used again may have no badge. */
  private follow(): this {
    this.stopListening()
    this._times = 0
    if (this.hasLoaded) {
      this.hear()
      this.refresh()
    }
    return this
  }

  private hear(): void {
    this.heard = [
      ...(this._redId > 0 ? [[this._redId, this.rdChange] as const] : []),
      ...[...new Set(this._redIds)].map((id) => [id, this.rdsChange] as const),
    ]
    for (const [id, listener] of this.heard) {
      GmsMgr.rd.on(id, listener, this)
    }
  }

  private stopListening(): void {
    for (const [id, listener] of this.heard) {
      GmsMgr.rd.off(id, listener, this)
    }
    this.heard = []
  }

  /** Shows the count of the tree; a badge without an id keeps its own count. */
  private refresh(): void {
    if (this._redIds.length > 0) {
      this.rdsChange()
    } else if (this._redId > 0) {
      this.rdChange(null, zq.rd.checkRedTimes(this._redId) ?? 0)
    } else {
      this.show()
    }
  }

  // ---------------------------------------------------------------- the badge on the screen

  /** Shows this count, and not that of the tree. */
  rdChange(_event: unknown, count: number): this {
    this._times = count
    return this.show()
  }

  /** Shows that something could grow, or hides that. */
  growthChange(count: number): this {
    this.grows = true
    return this.rdChange(null, count)
  }

  rdsChange(): this {
    return this.rdChange(null, Math.max(0, ...this._redIds.map((id) => zq.rd.checkRedTimes(id) ?? 0)))
  }

  private show(): this {
    if (!this.hasLoaded || !this.isValid) {
      return this
    }
    const isLit = this._times > 0
    if (isLit && !this._target?.isValid) {
      this.makeTarget()
    }
    if (this._target?.isValid) {
      this._target.active = isLit
      this.setRdImg()
    }
    this.node.emit(BADGE_CHANGED, isLit)
    this.tellLists()
    return this
  }

  private tellLists(): void {
    for (const { node } of listsAround(this.node)) {
      node.emit(BADGE_INSIDE)
    }
  }

  private makeTarget(): void {
    this._target = zq.display.createNode('RedDot', false, this.node)
    this._target.scale = this.isSmall || isAmongMany(this.node) ? SMALL : 1
    this._target.addComponent(Sprite)
    this.isOwn = true
    this.image = 0
    this.setOffset()
  }

  setRdImg(): this {
    const sprite = this._target?.getComponent(Sprite)
    const image = this._times > 0 ? this.look : DOT
    if (sprite && this._times > 0 && image !== this.image) {
      this.image = image
      zq.display.updateSprite(sprite, `${IMAGE}${image}`)?.heldBy(this)
    }
    return this
  }

  /** The badge stands for possible growth, and not for an award. */
  get isOfGrowth(): boolean {
    return this.look === PIP
  }

  private get look(): number {
    if (this._redId > 0 && zq.rd.checkRedisNew(this._redId)) {
      return NEW
    }
    const lit = this.heard.map(([id]) => id).filter((id) => zq.rd.checkRedTimes(id) > 0)
    return this.grows || (lit.length > 0 && lit.every((id) => zq.rd.isOfGrowth(id))) ? PIP : DOT
  }

  /** Without offsets the badge goes where those of now say. */
  setOffset(offset?: Offset): this {
    const [x, y] = Array.isArray(offset) ? offset : [(offset as { x?: number })?.x, (offset as { y?: number })?.y]
    this._offsetX = x ?? this._offsetX
    this._offsetY = y ?? this._offsetY
    const target = this._target
    if (target?.isValid) {
      const [sideX, sideY] = SIDES[this._position] ?? ['right', 'top']
      const widget = target.getComponent(Widget) ?? target.addComponent(Widget)
      Object.assign(widget, FREE, { [sideX]: this._offsetX, [sideY]: this._offsetY })
    }
    return this
  }
}

// a badge doesn't hide the controls below its node from the view
GameComponent.ERGODIC_MAP.add(RdComp)
register('RdComp', RdComp)
