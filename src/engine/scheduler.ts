import type { Callback } from './events'
import { problems } from './problems'

interface Timer {
  readonly target: object
  readonly fn: Callback
  seconds: number
  /** calls that are left after the next one */
  repeat: number
  /** until the next call */
  wait: number
  gone: boolean
}

function isAsleep(target: object): boolean {
  return (target as { asleep?: boolean }).asleep === true
}

/** Calls functions every so many seconds of the game's time, at most once a frame each. */
export class Scheduler {
  private readonly timers = new Map<object, Timer[]>()

  /** A function that is scheduled already keeps its place in time and takes the new interval. */
  schedule(target: object, fn: Callback, seconds = 0, repeat = Number.POSITIVE_INFINITY, delay = 0): void {
    const own = this.timers.get(target) ?? []
    const known = own.find((timer) => timer.fn === fn)
    const wait = delay > 0 ? delay : seconds
    if (known !== undefined) {
      known.wait = Math.min(known.wait, wait)
      known.seconds = seconds
      known.repeat = repeat
      return
    }
    own.push({ target, fn, seconds, repeat, wait, gone: false })
    this.timers.set(target, own)
  }

  unschedule(target: object, fn?: Callback): void {
    const own = this.timers.get(target)
    if (own === undefined) {
      return
    }
    const rest = fn === undefined ? [] : own.filter((timer) => timer.fn !== fn)
    for (const timer of own) {
      timer.gone ||= !rest.includes(timer)
    }
    if (rest.length > 0) {
      this.timers.set(target, rest)
    } else {
      this.timers.delete(target)
    }
  }

  unscheduleAll(target: object): void {
    this.unschedule(target)
  }

  clear(): void {
    this.timers.clear()
  }

  /** how many functions wait */
  get size(): number {
    let size = 0
    for (const own of this.timers.values()) {
      size += own.length
    }
    return size
  }

  update(dt: number): void {
    // functions that are scheduled meanwhile wait for the next frame
    for (const timer of [...this.timers.values()].flat()) {
      if (!timer.gone && !isAsleep(timer.target)) {
        this.run(timer, dt)
      }
    }
  }

  private run(timer: Timer, dt: number): void {
    timer.wait -= dt
    // a step of time is a sum of fractions
    if (timer.wait > 1e-9) {
      return
    }
    if (timer.repeat <= 0) {
      this.unschedule(timer.target, timer.fn)
    }
    timer.repeat--
    // after a long frame one call makes up for all that were missed
    timer.wait = timer.seconds > 0 ? timer.seconds - (-timer.wait % timer.seconds) : 0
    try {
      timer.fn.call(timer.target, dt)
    } catch (error) {
      problems.report(error, 'scheduled call')
    }
  }
}

export const scheduler = new Scheduler()
