/*
 * Shows the picture of the running period and the time left, refreshed on each GlobalPerSecond
 * event. The window closes itself once no time is left, and its button leads to the module named
 * in the Shrine settings.
 */
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { BaseWinComp } from '../../../ui'
import { FairyDemonModel } from './FairyDemonModel'

const TIME = '85f38b'

/** Announces a new period of the hall. */
export class FairyDemonAdvWin extends BaseWinComp {
  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.showTime)
    this.setOnClickButton('btnJump', this.onJump)
  }

  override initView(): void {
    const { cycleCfg } = FairyDemonModel.ins
    // the name of the picture contains the id of the window
    this.updateImg('bg', `picture@shrine/bg/25017_${cycleCfg?.id ?? 1}`)
    this.showTime()
  }

  private showTime(): void {
    const { endTime, left } = FairyDemonModel.ins
    if (left <= 0) {
      this.close()
      return
    }
    const time = DateUtils.getFormatBySecond5(endTime, 1)
    this.updateRichText('labTime', [{ text: this.localized('ruins.reset2', [time]), textColor: TIME }])
  }

  /**
   * Closes this window before the other opens; without a skip value it just closes.
   */
  private onJump(): void {
    const { skip } = zq.cfg.get('Shrine')?.get('Config') ?? {}
    this.close()
    if (skip) {
      zq.module.openModule(skip)
    }
  }
}
