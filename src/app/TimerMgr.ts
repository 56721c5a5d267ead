import { game } from '../engine'
import { timers } from '../framework/timers'
import { changed, looked, MINUTE } from './reads'

const DAY = 86400000
const MINUTE_SECONDS = 60

/** Server clock in seconds, and scheduling on the entry component. */
export class TimerMgr {
  /** seconds since 1970, as the server said last */
  serverTime = 0
  /** local instant in milliseconds at which it said so */
  serverInitTime = 0
  /** The server has told the time since the player came back. Before that no request is sent that could cost him something. */
  isSure = false
  /** milliseconds by which the device's clock is ahead of the monotonic clock */
  private ahead = aheadNow()
  /** times at which code waits to run */
  private readonly moments = new Set<number>()

  setServerTime(seconds: number): number {
    if (seconds) {
      this.serverTime = seconds
      this.serverInitTime = this.getLocalTime()
      this.ahead = aheadNow()
      this.isSure = true
    }
    return this.serverTime
  }

  getServerTime(): number {
    looked(MINUTE)
    const passed = Math.round(game.clock.source.now() + this.ahead - this.serverInitTime)
    return this.serverTime + Math.trunc(passed / 1000)
  }

  /**
   * The player is back. The monotonic clock may have stopped while the device slept, so the device's clock tells how long he
   * was away.
   */
  comeBack(): void {
    this.ahead = Math.max(this.ahead, aheadNow())
    this.isSure = false
  }

  /** Makes the minute's event run also in so many seconds, when a value comes true. */
  awaitMoment(seconds: number): void {
    const moment = this.getServerTime() + seconds
    const fact = `moment ${moment}`
    looked(fact)
    if (seconds > 0 && seconds < MINUTE_SECONDS && !this.moments.has(moment)) {
      this.moments.add(moment)
      this.scheduleOnce(() => {
        this.moments.delete(moment)
        changed(fact)
      }, seconds)
    }
  }

  /** Seconds to the next local midnight. */
  getTodayLeftTime(seconds = this.getServerTime()): number {
    return Math.trunc((midnightBefore(seconds) + DAY - seconds * 1000) / 1000)
  }

  /** Seconds since the last local midnight. */
  getTodayPassTime(seconds = this.getServerTime()): number {
    return Math.trunc((seconds * 1000 - midnightBefore(seconds)) / 1000)
  }

  /** The device's time. The player can change it while he plays; `game.clock.now()` measures spans. */
  getLocalTime(): number {
    return game.clock.wall()
  }

  schedule(callback: () => void, interval: number): string {
    return timers().schedule(callback, interval)
  }

  scheduleOnce(callback: () => void, delay = 0): string {
    return timers().scheduleOnce(callback, delay)
  }

  unschedule(id: string): void {
    timers().unschedule(id)
  }
}

const aheadNow = (): number => game.clock.wall() - game.clock.source.now()

function midnightBefore(seconds: number): number {
  return new Date(seconds * 1000).setHours(0, 0, 0, 0)
}
