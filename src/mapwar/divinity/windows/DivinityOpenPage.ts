import { UIID } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { RankEnum } from '../../../pvp/ranks/RankEnum'
import { BaseWinComp } from '../../../ui'
import { DivinityModel } from '../DivinityModel'
import { openHelp } from '../help'

/** Between two seasons: when the next one begins. */
export class DivinityOpenPage extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.onSecond)
    this.setOnClickButton('btnRank', () => zq.module.open(UIID.RankPage, { ranks: [RankEnum.Type.Divinity] }))
  }

  override initView(): void {
    this.onSecond()
  }

  override openHelp(): void {
    openHelp()
  }

  private onSecond(): void {
    const model = DivinityModel.ins
    if (model.checkSeasonOpen()) {
      this.close()
      zq.module.open(UIID.DivinityPage)
      return
    }
    const left = Math.max(0, model.getSeasonNext() - zq.timer.getServerTime())
    this.updateLabel('labTime', this.localized('divinity.open_time', [DateUtils.getFormatBySecond3_2(left)]))
  }
}
