import { UIID } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { BaseWinComp } from '../../../ui'
import { RealmsModel } from '../RealmsModel'

/** Between two seasons: when the next one begins. */
export class RealmsOpenPage extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.onSecond)
  }

  override initView(): void {
    this.onSecond()
  }

  private onSecond(): void {
    const model = RealmsModel.ins
    if (model.checkSeasonOpen() && model.checkCanJoinIn()) {
      this.close()
      zq.module.open(UIID.RealmsPage)
      return
    }
    const left = Math.max(0, model.season.next_dlc - zq.timer.getServerTime())
    this.updateLabel('labTime', this.localized('copy.realms_open_time', [DateUtils.getFormatBySecond3_2(left)]))
  }
}
