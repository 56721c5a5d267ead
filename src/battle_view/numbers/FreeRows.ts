import { game } from '../../engine'
import { totalTime } from '../bt/constants'

/** How a label goes: it stands, then it rises evenly, and is gone. In milliseconds. */
export interface Flight {
  readonly still: number
  readonly time: number
  readonly rise: number
}
export type Place = readonly [x: number, y: number]

interface Placed extends Flight {
  readonly begin: number
  readonly width: number
  readonly height: number
  readonly x: number
  readonly y: number
}

/** also small labels keep this distance */
const ROW = 36
const HIGHEST = 5 * ROW
const STEP = 12

/** Finds places where numbers and words cover no other, from their first moment to their last. */
export class FreeRows<Label extends object> {
  private readonly placed = new Map<Label, Placed>()

  constructor(private readonly isShown: (label: Label) => boolean) {}

  /** Another text stands here for some milliseconds: labels keep clear of it. */
  keepClear(text: Label, [width, height]: readonly [width: number, height: number], [x, y]: Place, ms: number): void {
    this.placed.set(text, { x, y, width, height, begin: totalTime(), still: ms, time: 1, rise: 0 })
  }

  /** As low as it goes, straight above the unit or else beside that; null when all is full. */
  take(
    label: Label,
    [width, height]: readonly [width: number, height: number],
    [x, y]: Place,
    flight: Flight,
  ): Place | null {
    for (const other of [...this.placed.keys()].filter((one) => !this.isShown(one))) {
      this.placed.delete(other)
    }
    for (const column of columnsFor(x, width)) {
      for (let up = 0; up <= HIGHEST; up += STEP) {
        const own = { ...flight, width, height, begin: totalTime(), x: column, y: y + up }
        if (![...this.placed.values()].some((other) => doCover(own, other))) {
          this.placed.set(label, own)
          return [own.x, own.y]
        }
      }
    }
    return null
  }
}

/** Where such a label can stand with all of it on the screen, best first. */
function columnsFor(x: number, width: number): readonly number[] {
  const outermost = Math.max(0, (game.view.width - width) / 2)
  const side = Math.sign(x)
  const above = side * Math.min(Math.abs(x), outermost)
  // there is more room towards the middle of the field, but beyond it begins the other side
  const inwards = above - side * Math.max(0, Math.min(width, Math.abs(above) - width / 2))
  const outwards = above + side * width
  return Math.abs(outwards) > outermost ? [above, inwards] : [above, inwards, outwards]
}

const heightAt = ({ y, begin, still, time, rise }: Placed, moment: number): number =>
  y + rise * Math.min(1, Math.max(0, (moment - begin - still) / time))

/** `own` begins now. They are closest when one of them begins to rise or is gone. */
function doCover(own: Placed, other: Placed): boolean {
  if (Math.abs(own.x - other.x) >= (own.width + other.width) / 2) {
    return false
  }
  const end = Math.min(...[own, other].map(({ begin, still, time }) => begin + still + time))
  const moments = [own.begin, own.begin + own.still, other.begin + other.still, end]
  const ways = moments
    .filter((moment) => moment >= own.begin && moment <= end)
    .map((moment) => heightAt(own, moment) - heightAt(other, moment))
  const row = Math.max(ROW, (own.height + other.height) / 2)
  return ways.length > 0 && Math.min(...ways) < row && Math.max(...ways) > -row
}
