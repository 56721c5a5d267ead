import { BaseModel } from './BaseModel'
import type { Handler } from './Handler'
import { zq } from './zq'

/** Debounce: a burst of changes leads to one piece of work. */
export class ExcuteOnceModel extends BaseModel {
  declare static readonly ins: ExcuteOnceModel

  /** key -> local instant at which its window opened */
  private readonly opened = new Map<unknown, number>()

  /** Runs the handler at the end of the key's window; calls within an open window are dropped. */
  doOnceInTime(key: unknown, milliseconds = 1000, handler?: Handler | (() => void)): void {
    const now = zq.timer.getLocalTime()
    const age = now - (this.opened.get(key) ?? 0)
    // a device clock that was set back must not keep the window open
    if (age >= 0 && age < milliseconds) {
      return
    }
    this.opened.set(key, now)
    zq.timer.scheduleOnce(() => (typeof handler === 'function' ? handler() : handler?.run()), milliseconds / 1000)
  }

  resetTime(key: unknown, instant: number): void {
    this.opened.set(key, instant)
  }
}
