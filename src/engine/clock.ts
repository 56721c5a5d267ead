/** where the time comes from; both in milliseconds */
export interface TimeSource {
  /** since some moment, never backwards */
  now(): number
  /** since 1970 */
  wall(): number
}

export const systemTime: TimeSource = {
  now: () => performance.now(),
  wall: () => Date.now(),
}

/** time that a test turns by hand */
export class HandTime implements TimeSource {
  private passed = 0

  constructor(private start = Date.UTC(2026, 0, 1)) {}

  now(): number {
    return this.passed
  }

  wall(): number {
    return this.start + this.passed
  }

  advance(seconds: number): void {
    this.passed += seconds * 1000
  }

  /** Moves the device's clock, as a player can do. A sleeping device has the same effect. */
  setForward(seconds: number): void {
    this.start += seconds * 1000
  }
}

/** The game's time: can run faster or slower than that of the world, and stand still. */
export class Clock {
  private speed = 1
  private isPaused = false
  /** the value of `now`, and the source's time, when speed or source last changed */
  private reached = 0
  private since: number

  constructor(private from: TimeSource = systemTime) {
    this.since = from.now()
  }

  now(): number {
    return this.isPaused ? this.reached : this.reached + (this.from.now() - this.since) * this.speed
  }

  /** goes on when the game is paused or slowed down */
  wall(): number {
    return this.from.wall()
  }

  get source(): TimeSource {
    return this.from
  }

  set source(source: TimeSource) {
    this.settle()
    this.from = source
    this.since = source.now()
  }

  get scale(): number {
    return this.speed
  }

  set scale(scale: number) {
    this.settle()
    this.speed = scale
  }

  get paused(): boolean {
    return this.isPaused
  }

  set paused(paused: boolean) {
    this.settle()
    this.isPaused = paused
  }

  private settle(): void {
    this.reached = this.now()
    this.since = this.from.now()
  }
}
