import type { Component } from '../engine'
import { game } from '../engine'

export interface CountdownEvents {
  /** time is still left */
  onSecond?: () => void
  onComplete?: () => void
}

interface Countdown extends CountdownEvents {
  /** holds the seconds left in the field */
  readonly object: { [field: string]: unknown }
  readonly field: string
  savedAt: number
}

/** Callbacks that run on one component, and countdowns that go on while the application is hidden. */
export class Timers {
  private count = 0
  private readonly callbacks = new Map<string, () => void>()
  private readonly countdowns = new Map<string, Countdown>()

  constructor(private readonly owner: Component) {
    owner.schedule(this.onSecond, 1)
  }

  /** Calls back every `interval` seconds. */
  schedule(callback: () => void, interval: number): string {
    const id = this.newId('schedule')
    // the component's scheduler knows a callback by identity
    const own = () => callback()
    this.callbacks.set(id, own)
    this.owner.schedule(own, interval)
    return id
  }

  scheduleOnce(callback: () => void, delay = 0): string {
    const id = this.newId('scheduleOnce')
    const own = () => {
      this.callbacks.delete(id)
      callback()
    }
    this.callbacks.set(id, own)
    this.owner.scheduleOnce(own, Math.max(delay, 0))
    return id
  }

  unschedule(id: string): void {
    const callback = this.callbacks.get(id)
    if (callback) {
      this.callbacks.delete(id)
      this.owner.unschedule(callback)
    }
  }

  /** Takes 1 from the object's field every second until it is 0. */
  register(object: object, field: string, events: CountdownEvents = {}): string {
    const id = this.newId('countdown')
    const values = object as { [field: string]: unknown }
    this.countdowns.set(id, { ...events, object: values, field, savedAt: game.clock.wall() })
    return id
  }

  unregister(id: string): void {
    this.countdowns.delete(id)
  }

  /** The application is being hidden. */
  save(): void {
    const now = game.clock.wall()
    for (const countdown of this.countdowns.values()) {
      countdown.savedAt = now
    }
  }

  /** The application is back: the seconds spent hidden count. */
  load(): void {
    const now = game.clock.wall()
    for (const countdown of [...this.countdowns.values()]) {
      this.take(countdown, Math.max(Math.floor((now - countdown.savedAt) / 1000), 0))
      countdown.savedAt = now
    }
  }

  private readonly onSecond = (): void => {
    for (const countdown of [...this.countdowns.values()]) {
      if (this.take(countdown, 1)) {
        countdown.onSecond?.()
      }
    }
  }

  /** tells whether time is left */
  private take(countdown: Countdown, seconds: number): boolean {
    const left = Number(countdown.object[countdown.field])
    if (!(left > 0) || seconds === 0) {
      return false
    }
    countdown.object[countdown.field] = Math.max(left - seconds, 0)
    if (left <= seconds) {
      countdown.onComplete?.()
    }
    return left > seconds
  }

  private newId(kind: string): string {
    return `${kind}_${++this.count}`
  }
}

let current: Timers | null = null

/** The timers of the root component. */
export function timers(): Timers {
  if (!current) {
    throw new Error('the root component has not started yet')
  }
  return current
}

export function bindTimers(owner: Component): Timers {
  current = new Timers(owner)
  return current
}
