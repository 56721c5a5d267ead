import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { BaseWinComp } from '../../../ui'
import { RealmsModel } from '../RealmsModel'

/** Shown between two seasons, with the time until the next one. */
export class RealmsOpenPage extends BaseWinComp<undefined> {
  override initView(): void {
    const left = () => (this.canEnter ? 0 : RealmsModel.ins.season.next_dlc - zq.timer.getServerTime())
    this.tellTimeLeft('labTime', left, { words: 'copy.realms_open_time', ended: this.enter })
  }

  private get canEnter(): boolean {
    const model = RealmsModel.ins
    return model.checkSeasonOpen() && model.checkCanJoinIn()
  }

  /** The message about the new season may arrive after its beginning. */
  private enter(): void {
    if (this.canEnter) {
      this.close()
      zq.module.open(UIID.RealmsPage)
    }
  }
}
