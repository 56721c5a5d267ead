// A curved line through the corners at hand: where one comes to after so much of the way.
import { points } from './corners'
import { cubic } from './curve'
import type { LineData } from './data'
import { angleOf, type Spot, TO_RADIANS } from './turns'

/** pieces between two points of the line are measured in so many steps */
const STEPS = 16
/** a share of a piece: so short that it is straight */
const SHORT = 1e-3

export interface Stop {
  x: number
  y: number
  /** where the line leads */
  angle: number
}

export class Line {
  /** how long the way is to the end of each step */
  private readonly sums: readonly number[]
  private readonly steps: number

  constructor(private readonly data: LineData) {
    this.steps = data.isEven ? STEPS : 1
    this.sums = data.isEven ? this.measured() : data.lengths
  }

  get length(): number {
    return this.sums[this.sums.length - 1] ?? 0
  }

  /** in the pose in which the figure was drawn */
  get drawnLength(): number {
    return this.data.lengths[this.data.lengths.length - 1] ?? this.length
  }

  at(distance: number): Stop {
    const { length } = this
    if (this.data.isClosed) {
      return this.inside(length === 0 ? 0 : distance - Math.floor(distance / length) * length)
    }
    // before its start and behind its end it goes on straight
    const within = Math.min(length, Math.max(0, distance))
    const { x, y, angle } = this.inside(within)
    const beyond = distance - within
    return { x: x + Math.cos(angle * TO_RADIANS) * beyond, y: y + Math.sin(angle * TO_RADIANS) * beyond, angle }
  }

  private inside(distance: number): Stop {
    const { sums, steps } = this
    const step = Math.max(
      0,
      sums.findIndex((sum) => sum >= distance),
    )
    const start = sums[step - 1] ?? 0
    const share = (distance - start) / ((sums[step] as number) - start || 1)
    const piece = Math.floor(step / steps)
    const place = ((step % steps) + share) / steps
    const from = this.spot(piece, Math.max(0, place - SHORT))
    const to = this.spot(piece, Math.min(1, place + SHORT))
    const [x, y] = this.spot(piece, place)
    return { x, y, angle: angleOf(to[0] - from[0], to[1] - from[1]) }
  }

  private measured(): number[] {
    const corners = this.data.ends.length / 3
    const sums: number[] = []
    let sum = 0
    for (let piece = 0; piece < (this.data.isClosed ? corners : corners - 1); piece++) {
      let from = this.spot(piece, 0)
      for (let step = 1; step <= STEPS; step++) {
        const to = this.spot(piece, step / STEPS)
        sum += Math.hypot(to[0] - from[0], to[1] - from[1])
        sums.push(sum)
        from = to
      }
    }
    return sums
  }

  /** each point of the line stands between its two handles */
  private spot(piece: number, share: number): Spot {
    const corner = (next: number, axis: number) =>
      points[((piece * 3 + 1 + next) % this.data.ends.length) * 2 + axis] as number
    const on = (axis: number) => cubic(corner(0, axis), corner(1, axis), corner(2, axis), corner(3, axis), share)
    return [on(0), on(1)]
  }
}
