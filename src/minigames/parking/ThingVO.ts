import type { Vec2 } from '../../engine'
import { eDir, type eThingType, type gThingStatus } from './ConstValue'
import { getCfg } from './tables'
import { type Pair, turnFor } from './turns'

/** What a level says of a thing. */
export interface Placement {
  readonly id: number
  readonly dir: eDir
  /** the corner at the left end of its front */
  readonly pos: Pair
}

export interface ThingRow {
  /** cells along the heading, and across */
  readonly size: Pair
  readonly type: eThingType
  /** name of its pictures */
  readonly res: string
  /** seconds that a post stays up, and down */
  readonly delay?: number
}

/** from the corner that a placement names to the footprint's upper left cell */
const CORNER: Record<eDir, (length: number, width: number) => Pair> = {
  [eDir.N]: () => [0, 0],
  [eDir.S]: (length, width) => [-width, -length],
  [eDir.W]: (_, width) => [0, -width],
  [eDir.E]: (length) => [-length, 0],
}

/** One thing of the current level. */
export class ThingVO {
  private heading: eDir
  private hasTurned = false
  private x: number
  private y: number

  constructor(
    { id, dir, pos }: Placement,
    /** its place in the level's list, by which the board knows it */
    readonly index: number,
  ) {
    this.id = id
    this.heading = dir
    const [x, y] = CORNER[dir](...this.cfg.size)
    this.x = pos[0] + x
    this.y = pos[1] + y
  }

  readonly id: number

  get cfg(): ThingRow {
    return getCfg('thingCfg', this.id)
  }

  get dir(): eDir {
    return this.heading
  }

  /** the footprint's cell with the smallest x and y */
  get pos(): Vec2 {
    return { x: this.x, y: this.y }
  }

  /** cells from left to right, and from top to bottom */
  get size(): [number, number] {
    const [length, width] = this.cfg.size
    return this.heading === eDir.N || this.heading === eDir.S ? [width, length] : [length, width]
  }

  move(dx: number, dy: number): void {
    this.x += dx
    this.y += dy
  }

  /** Once at most; the board's marks know nothing of it. */
  rotate(status: gThingStatus): void {
    const turn = this.hasTurned ? undefined : turnFor(this.heading, status)
    if (turn) {
      this.hasTurned = true
      this.move(...turn.shift(...this.cfg.size))
      this.heading = turn.to
    }
  }

  /** the grid line along the footprint's side in that direction */
  getSide(dir: eDir): number {
    const [width, height] = this.size
    const sides = { [eDir.E]: this.x + width, [eDir.S]: this.y + height, [eDir.W]: this.x, [eDir.N]: this.y }
    return sides[dir]
  }
}
