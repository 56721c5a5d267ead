import { zq } from '../../app/zq'
import { TierMatchModel } from './TierMatchModel'

/** The countdown of a view: to the end of the season, or to the next season. */
export class SeasonTime {
  private _isOpen = false
  private _startTime = -1
  private _endTime = -1

  get isOpen(): boolean {
    return this._isOpen
  }

  workOut(): this {
    const [start, end] = TierMatchModel.ins.getMatchTime()
    if (start === -1 || end === -1) {
      this._isOpen = false
      return this
    }
    const now = zq.timer.getServerTime()
    this._startTime = start
    this._endTime = end
    this._isOpen = start <= now && now < end
    return this
  }

  /** Seconds left; `onEnd` runs when the time is over, after the next span has been calculated. */
  left(onEnd?: () => void): number {
    const left = (this._isOpen ? this._endTime : this._startTime) - zq.timer.getServerTime()
    if (left <= 0) {
      this.workOut()
      onEnd?.()
    }
    return Math.max(0, left)
  }
}
