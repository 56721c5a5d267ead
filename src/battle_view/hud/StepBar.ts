/** a frame that took longer shows where the bar ends */
const SLOW_FRAME = 0.04

/** A bar that moves a step a frame, without a tween of its own. */
export class StepBar {
  /** as it is shown */
  width = 0
  target = 0
  /** steps left */
  num = 0
  private offWidth = 0

  constructor(private readonly draw: (width: number) => void) {}

  snap(width: number): void {
    this.target = width
    this.num = 0
    this.show(width)
  }

  run(target: number, steps: number, from = this.width): void {
    this.width = from
    this.target = target
    this.num = steps
    this.offWidth = (target - from) / steps
  }

  /** True when the bar has arrived in this frame. */
  step(dt: number, neverSkips = false): boolean {
    if (this.num <= 0) {
      return false
    }
    this.num = dt > SLOW_FRAME && !neverSkips ? 0 : this.num - 1
    this.show(this.num === 0 ? this.target : this.width + this.offWidth)
    return this.num === 0
  }

  private show(width: number): void {
    this.width = width
    this.draw(width)
  }
}
