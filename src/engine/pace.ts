// Decides how many frames a second are drawn. The game's time doesn't depend on it.
import { Component } from './component'
import { register } from './registry'
import type { Touches } from './touch'

/** seconds after the last touch in which lists still roll and windows still open */
const CALM = 3
/** frames don't come at even distances: in seconds */
const TOLERANCE = 0.003

const calm = new Set<Calm>()

/** While this component is awake and the player doesn't touch the screen, fewer frames are drawn, which saves battery. */
export class Calm extends Component {
  static override readonly saved = ['pictures']
  /** a second */
  pictures = 30

  override onEnable(): void {
    calm.add(this)
  }

  override onDisable(): void {
    calm.delete(this)
  }
}

register('Calm', Calm)

export class Pace {
  /** seconds since the last touch, and since the last picture */
  private untouched = 0
  private undrawn = 0
  private touches = 0

  /** another frame, `dt` seconds after the last */
  pass(dt: number, { count, isPressed }: Touches): void {
    this.undrawn += dt
    this.untouched = isPressed || count !== this.touches ? 0 : this.untouched + dt
    this.touches = count
  }

  /** whether it is time for the next picture */
  get isDue(): boolean {
    if (calm.size === 0 || this.untouched < CALM) {
      return true
    }
    const pictures = Math.min(...[...calm].map((one) => one.pictures))
    return this.undrawn >= 1 / pictures - TOLERANCE
  }

  drawn(): void {
    this.undrawn = 0
  }

  /** a fresh start, for tests */
  reset(): void {
    calm.clear()
    this.untouched = 0
    this.hurry()
  }

  /** the screen has lost its content: the next frame can't wait */
  hurry(): void {
    this.undrawn = Number.POSITIVE_INFINITY
  }
}
