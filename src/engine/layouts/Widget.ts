import { passThrough } from '../accessors'
import { Component } from '../component'
import { unsettle } from '../frame'
import { register } from '../registry'
import { type Distance, newRules, type Pin } from '../rules'
import { settleNow } from '../settle'

type Side = Exclude<keyof Pin, 'loose'>

const SIDES: readonly Side[] = ['left', 'right', 'top', 'bottom', 'centreX', 'centreY']

/** once: when it comes into the scene; resize: whenever the parent's size changes; always: every frame */
export type AlignMode = 'once' | 'resize' | 'always'

/** Holds its node at distances from its parent's edges or middle. Two opposite edges stretch it. */
export class Widget extends Component {
  static override readonly saved = ['mode', 'relative', ...SIDES]
  declare left?: number
  declare right?: number
  declare top?: number
  declare bottom?: number
  /** to the right of the middle */
  declare centreX?: number
  /** above the middle */
  declare centreY?: number
  readonly distances: { [side in Side]?: number } = {}
  private when: AlignMode = 'resize'
  private shares: { [side in Side]?: boolean } = {}
  /** where the node and its parent's edges were when it was aligned last */
  private aligned: readonly number[] = []

  /** the sides whose distance is a share of the parent's size, 0 to 1 */
  get relative(): { [side in Side]?: boolean } {
    return this.shares
  }

  set relative(relative: { [side in Side]?: boolean }) {
    this.shares = relative
    this.pin()
  }

  get mode(): AlignMode {
    return this.when
  }

  set mode(mode: AlignMode) {
    this.when = mode
    this.pin()
  }

  /** sets all distances at once; missing ones are removed */
  stretch(top = 0, right = 0, bottom = 0, left = 0): this {
    Object.assign(this.distances, { top, right, bottom, left, centreX: undefined, centreY: undefined })
    this.pin()
    return this
  }

  /** aligns the node at once, also after code has moved it */
  alignNow(): void {
    this.pin(true)
    this.node.box?.said.fill(Number.NaN)
    settleNow(this.node)
    this.pin()
    this.aligned = this.edges()
  }

  private edges(): readonly number[] {
    const { x, y, width, height, anchorX, anchorY, parent } = this.node
    return [x, y, width, height, anchorX, anchorY, parent?.width ?? 0, parent?.height ?? 0]
  }

  override onEnable(): void {
    this.alignNow()
  }

  override onDisable(): void {
    this.release()
  }

  override lateUpdate(): void {
    // all that lies in it would be laid out anew
    if (this.when === 'always' && this.edges().some((edge, at) => edge !== this.aligned[at])) {
      this.alignNow()
    }
  }

  changed(): void {
    this.pin()
  }

  private pin(now = false): void {
    const { node, distances } = this
    const holdsOn = SIDES.some((side) => distances[side] !== undefined)
    if (!holdsOn || (!now && (this.when === 'once' || !this.enabled))) {
      this.release()
      return
    }
    node.rules ??= newRules({ sized: true })
    const pin: Pin = { loose: true }
    for (const side of SIDES) {
      const distance = distances[side]
      if (distance !== undefined) {
        pin[side] = this.shares[side] === true ? (`${distance * 100}%` as Distance) : distance
      }
    }
    node.rules.pin = pin
    unsettle(node)
  }

  private release(): void {
    if (this.node.rules !== null) {
      this.node.rules.pin = undefined
    }
  }
}

passThrough(Widget, SIDES, (widget) => widget.distances)
register('Widget', Widget)
