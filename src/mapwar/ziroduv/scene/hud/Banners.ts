/*
 * Takes tips from the model's queue one at a time and hands each to one of two banners.
 * `showTipView` does nothing while a tip has its time; `second` counts that time down and asks for
 * the next tip.
 */
import type { TdhwTipInfo } from '../../state'
import { TdhwTipsType } from '../../state'
import { ZiroDuvMeetModel } from '../../ZiroDuvMeetModel'

/** seconds for which each banner is shown alone */
const showTipTime = 4
const MANY = 5

interface Banner {
  setData(tip: TdhwTipInfo): void
}

/** Shows kills and fights one after the other. */
export class Banners {
  private curShowTipTime = 0

  constructor(
    private readonly kill: Banner | null,
    private readonly manyKills: Banner | null,
  ) {}

  showTipView(): void {
    if (this.curShowTipTime > 0) {
      return
    }
    const tip = ZiroDuvMeetModel.ins.tipsInfoList.shift()
    if (!tip) {
      return
    }
    this.curShowTipTime = showTipTime
    const { tipType, kill_count = 1 } = tip
    // A kill without a count is a single one; the other banner takes over from the fifth.
    if (tipType === TdhwTipsType.Jsha && kill_count >= MANY) {
      this.manyKills?.setData(tip)
    } else if (tipType === TdhwTipsType.Jsha || tipType === TdhwTipsType.OwnConntBattle) {
      this.kill?.setData(tip)
    }
  }

  second(): void {
    if (this.curShowTipTime > 0) {
      this.curShowTipTime--
      // Returns early until the count reaches 0, so a waiting tip follows in that same call.
      this.showTipView()
    }
  }
}
