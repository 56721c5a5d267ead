// How a list goes on when a finger lets it go.
import type { Vec2 } from '../math'

/** the last part of a drag decides how fast the list is, and a finger that stays so long has stopped it; milliseconds */
const REMEMBERED = 100
/** seconds; at the pace of slow pictures a list would glide further, and leap beyond its end */
const STEP = 1 / 60
/** share of the speed that is left after a second, inside and beyond the ends */
const GLIDE = 0.08
const BRAKE = 1e-9
/** slower than this is standing still; pixels a second */
const STILL = 20
const FASTEST = 6000

interface Moment extends Vec2 {
  at: number
}

export class Swing {
  private moments: Moment[] = []
  private vx = 0
  private vy = 0

  get speed(): number {
    return Math.hypot(this.vx, this.vy)
  }

  /** a browser that is busy tells of the finger once a picture: the last two moments always count */
  follow({ x, y }: Vec2, at: number): void {
    const { length } = this.moments
    this.moments = this.moments.filter((moment, index) => index === length - 1 || at - moment.at <= REMEMBERED)
    this.moments.push({ x, y, at })
  }

  letGo(at: number): void {
    const first = this.moments[0]
    const last = this.moments[this.moments.length - 1]
    this.rest()
    if (first !== undefined && last !== undefined && last.at > first.at && at - last.at <= REMEMBERED) {
      const seconds = (last.at - first.at) / 1000
      this.vx = limited((last.x - first.x) / seconds)
      this.vy = limited((last.y - first.y) / seconds)
    }
  }

  rest(): void {
    this.moments = []
    this.vx = 0
    this.vy = 0
  }

  next(from: Vec2, most: Vec2, dt: number): Vec2 {
    let place = from
    for (let left = dt; left > 0; left -= STEP) {
      place = this.step(place, most, Math.min(STEP, left))
    }
    return place
  }

  private step(from: Vec2, most: Vec2, dt: number): Vec2 {
    const x = from.x + this.vx * dt
    const y = from.y + this.vy * dt
    this.vx *= (x < 0 || x > most.x ? BRAKE : GLIDE) ** dt
    this.vy *= (y < 0 || y > most.y ? BRAKE : GLIDE) ** dt
    if (this.speed < STILL) {
      this.rest()
    }
    return { x, y }
  }
}

function limited(speed: number): number {
  return Math.max(-FASTEST, Math.min(FASTEST, speed))
}
