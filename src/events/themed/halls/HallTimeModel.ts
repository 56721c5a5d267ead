import { BaseModel } from '../../../app/BaseModel'
import { zq } from '../../../app/zq'

/** Holds the end time of a hall. */
export abstract class HallTimeModel extends BaseModel {
  private _endTime = 0

  setEndTime({ end_time }: { readonly end_time: number | string }): void {
    this._endTime = Number(end_time)
    zq.gms.dispatchEvent('ExploreActChange')
  }

  /** server time in seconds; 0 until the server has sent it */
  get endTime(): number {
    return this._endTime
  }

  get left(): number {
    return this._endTime - zq.timer.getServerTime()
  }
}
