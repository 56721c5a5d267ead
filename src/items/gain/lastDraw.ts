import { zq } from '../../app/zq'
import { ofClient } from '../../framework/client'
import { BagModel } from '../BagModel'

/** The last draw of any kind: the window of its award offers to repeat it. */
export const lastDraw = ofClient(() => ({
  /** its cost, and the number of draws */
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
}))
