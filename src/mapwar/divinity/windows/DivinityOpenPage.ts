import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { RankEnum } from '../../../ranks/RankEnum'
import { BaseWinComp } from '../../../ui'
import { DivinityModel } from '../DivinityModel'
import { openHelp } from '../help'

/** Shown between two seasons, with the time until the next one. */
export class DivinityOpenPage extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.setOnClickButton('btnRank', () => zq.module.open(UIID.RankPage, { ranks: [RankEnum.Type.Divinity] }))
  }

  override initView(): void {
    const model = DivinityModel.ins
    const left = () => (model.checkSeasonOpen() ? 0 : model.getSeasonNext() - zq.timer.getServerTime())
    this.tellTimeLeft('labTime', left, { words: 'divinity.open_time', ended: this.begin })
  }

  override openHelp(): void {
    openHelp()
  }

  /** The message about the new season may arrive after its beginning. */
  private begin(): void {
    if (DivinityModel.ins.checkSeasonOpen()) {
      this.close()
      zq.module.open(UIID.DivinityPage)
    }
  }
}
