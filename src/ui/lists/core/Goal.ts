import { game } from '../../../engine'

/**
 * The entry to which a list was scrolled. Later layouts may move the entries, so the goal holds until nothing has changed for
 * a whole frame.
 */
export class Goal {
  private distance: (() => number) | null = null
  private changed = 0

  set(distance: () => number): void {
    this.distance = distance
    this.stir()
  }

  drop(): void {
    this.distance = null
  }

  /** something in the list has another size or place */
  stir(): void {
    this.changed = game.frames
  }

  /** asked in each frame; true once, and then it is over */
  isReached(): boolean {
    const isOver = this.distance !== null && game.frames > this.changed + 1
    if (isOver) {
      this.drop()
    }
    return isOver
  }

  /** how far the list has to go for it, as it is laid out now */
  get now(): number | null {
    return this.distance?.() ?? null
  }
}
