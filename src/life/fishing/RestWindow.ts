/*
 * Keeps the start and end of the fishing hours and counts down to the next start. begin must run
 * first to read the hours; next then refreshes them by itself when a limit is reached.
 */
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import type { FishingModel } from './FishingModel'
import { hoursOf } from './rules'

/** Tells whether the contest rests now, and how long. */
export class RestWindow {
  isResting = false
  private start = -1
  private end = -1

  constructor(private readonly model: () => FishingModel) {}

  begin(): void {
    const now = zq.timer.getServerTime()
    const [start, end] = this.model().getFishingTime()
    this.isResting = false
    if (start !== -1 && end !== -1) {
      Object.assign(this, { start, end })
      // The end itself already counts as rest, the start as fishing.
      this.isResting = now < start || now >= end
    }
  }

  /** Gives the seconds until fishing starts again; 0 during fishing hours. */
  next(): number {
    const now = zq.timer.getServerTime()
    const wait = this.isResting ? this.waitAt(now) : this.end - now
    // An elapsed wait means a limit was passed, so the state is renewed before it is used. While
    // end is -1 no hours are known and nothing is renewed.
    if (this.end !== -1 && wait <= 0) {
      this.begin()
    }
    return this.isResting ? this.waitAt(now) : 0
  }

  private waitAt(now: number): number {
    const [start = 0] = hoursOf(this.model().Config) ?? []
    return now >= this.end ? DateUtils.getDayLastTime() + start : this.start - now
  }
}
