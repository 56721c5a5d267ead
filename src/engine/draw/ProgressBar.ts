import { Component } from '../component'
import { Layout } from '../layouts/Layout'
import { clamp } from '../math'
import { Node } from '../node'
import { register } from '../registry'
import { Sprite } from './Sprite'

/** Shows a share of a whole: fills its bar's sprite, or makes the bar's node that much shorter. */
export class ProgressBar extends Component {
  static override readonly saved = ['total', 'bar', 'progress']
  private strip: Sprite | Node | null = null
  private share = 0
  /** width of the full bar; 0 for that of the bar when it was set */
  private full = 0

  get bar(): Sprite | Node | null {
    return this.strip
  }

  set bar(bar: Sprite | Node | null) {
    this.strip = bar
    this.show()
  }

  get total(): number {
    return this.full
  }

  set total(total: number) {
    this.full = total
    this.show()
  }

  /** from 0 to 1 */
  get progress(): number {
    return this.share
  }

  set progress(progress: number) {
    this.share = Number.isFinite(progress) ? clamp(progress, 0, 1) : 0
    this.show()
  }

  private show(): void {
    const { strip } = this
    const sprite = strip instanceof Node ? strip.getComponent(Sprite) : strip
    if (sprite?.mode === 'filled') {
      sprite.fill = this.share
      return
    }
    const node = strip instanceof Node ? strip : strip?.node
    const layout = node?.getComponent(Layout)
    if (layout?.pin?.left !== undefined && layout.pin.right !== undefined) {
      // a width of its own would last until the next layout
      layout.part = this.share
    } else if (node !== undefined) {
      this.full ||= node.width
      node.width = this.full * this.share
    }
  }
}

register('ProgressBar', ProgressBar)
