import { Component } from '../component'
import { register } from '../registry'

/** Cuts its node's children off at the node's edges. */
export class Mask extends Component {
  static override readonly saved = ['inverted', 'bleed']
  private isInverted = false
  private over: readonly [number, number, number, number] = [0, 0, 0, 0]

  /** shows only the parts outside of the mask */
  get inverted(): boolean {
    return this.isInverted
  }

  set inverted(inverted: boolean) {
    this.isInverted = inverted
    this.node.redraw()
  }

  /** how far beyond the edges children are still seen: top, right, bottom, left */
  get bleed(): readonly [number, number, number, number] {
    return this.over
  }

  set bleed(bleed: readonly [number, number, number, number]) {
    this.over = bleed
    this.node.redraw()
  }

  /** width of the fading edges: top, right, bottom, left */
  readonly soft: [number, number, number, number] = [0, 0, 0, 0]

  setSoft(top: number, right: number, bottom: number, left: number): void {
    const { soft } = this
    if (soft[0] !== top || soft[1] !== right || soft[2] !== bottom || soft[3] !== left) {
      soft[0] = top
      soft[1] = right
      soft[2] = bottom
      soft[3] = left
      this.node.redraw()
    }
  }

  override onEnable(): void {
    this.node.mask = this
    this.node.redraw()
  }

  override onDisable(): void {
    if (this.node.mask === this) {
      this.node.mask = null
    }
    this.node.redraw()
  }
}

register('Mask', Mask)
