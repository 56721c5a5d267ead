import type { ScrollView } from '../../../engine'

/** how much of a page must be pulled to turn it */
const TURN = 0.15
const TURN_SECONDS = 0.25

/** A list that stands still at full pages only. */
export class Pages {
  current = 0
  private isTurning = false

  constructor(
    private readonly scroller: ScrollView,
    private readonly isSideways: () => boolean,
    /** from the beginning of one page to that of the next */
    private readonly length: () => number,
  ) {
    scroller.inertia = false
  }

  private get offset(): number {
    const { x, y } = this.scroller.offset
    return this.isSideways() ? x : y
  }

  go(page: number, seconds = 0): void {
    const { x, y } = this.scroller.maxOffset
    const last = Math.ceil((this.isSideways() ? x : y) / this.length())
    this.current = Math.max(0, Math.min(Math.round(page), last))
    const at = this.current * this.length()
    this.isTurning = seconds > 0
    this.scroller.scrollTo(this.isSideways() ? { x: at } : { y: at }, seconds)
  }

  /** the player has let go */
  settle(): void {
    if (this.isTurning) {
      this.isTurning = false
      return
    }
    const way = this.offset / this.length() - this.current
    if (Math.abs(way) * this.length() > 0.5) {
      const pages = Math.abs(way) > TURN ? Math.sign(way) * Math.ceil(Math.abs(way) - TURN) : 0
      this.go(this.current + pages, TURN_SECONDS)
    }
  }
}
