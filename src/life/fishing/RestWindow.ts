import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import type { FishingModel } from './FishingModel'
import { hoursOf } from './rules'

/** Whether fish bite now, and how long the player has to wait for them. */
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
      this.isResting = now < start || now >= end
    }
  }

  /** Seconds until they wake; a change of hours begins the window anew. */
  next(): number {
    const now = zq.timer.getServerTime()
    const wait = this.isResting ? this.waitAt(now) : this.end - now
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
