import type { Vec2 } from '../../engine'
import { eDir, type eThingType, type gThingStatus } from './ConstValue'
import { getCfg } from './tables'
import { type Pair, turnFor } from './turns'

/** A thing in the data of a level. */
export interface Placement {
  readonly id: number
  readonly dir: eDir
  /** the corner at the left end of the thing's front */
  readonly pos: Pair
}

export interface ThingRow {
  /** length along the heading and width, in cells */
  readonly size: Pair
  readonly type: eThingType
  /** name of the thing's pictures */
  readonly res: string
  /** seconds for which a post stays up, and then down */
  readonly delay?: number
}

/** offset from the corner in the level's data to the upper left cell of the thing */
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
    /** the thing's index in the level's list */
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

  /** the thing's upper left cell */
  get pos(): Vec2 {
    return { x: this.x, y: this.y }
  }

  /** width and height on the board, in cells */
  get size(): [number, number] {
    const [length, width] = this.cfg.size
    return this.heading === eDir.N || this.heading === eDir.S ? [width, length] : [length, width]
  }

  move(dx: number, dy: number): void {
    this.x += dx
    this.y += dy
  }

  /** Turns the thing into the road, once at most. The occupied cells on the board don't change. */
  rotate(status: gThingStatus): void {
    const turn = this.hasTurned ? undefined : turnFor(this.heading, status)
    if (turn) {
      this.hasTurned = true
      this.move(...turn.shift(...this.cfg.size))
      this.heading = turn.to
    }
  }

  /** Returns the coordinate of one of the thing's four sides. */
  getSide(dir: eDir): number {
    const [width, height] = this.size
    const sides = { [eDir.E]: this.x + width, [eDir.S]: this.y + height, [eDir.W]: this.x, [eDir.N]: this.y }
    return sides[dir]
  }
}
