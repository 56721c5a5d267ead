import { zq } from '../../app/zq'
import { BagModel } from '../BagModel'

/** What the last draw took, whichever it was: the window of its award offers the same again. */
export const lastDraw = {
  /** what it cost, and how many were drawn */
  againItemId: 0,
  againNum: 0,
  /** when it was asked for, and how long such draws rest after that: milliseconds */
  clickTime: 0,
  clickCool: 0,

  keep(item: number, count: number): void {
    this.againItemId = item
    this.againNum = count
  },

  /** as many again as the bag pays for */
  get payable(): number {
    return Math.min(BagModel.ins.getItemCount(this.againItemId), this.againNum)
  },

  get rests(): boolean {
    const { clickTime, clickCool } = this
    return clickTime > 0 && clickCool > 0 && clickTime + clickCool > zq.timer.getServerTime() * 1000
  },
}
