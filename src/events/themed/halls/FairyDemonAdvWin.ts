import { UIID } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { BaseWinComp } from '../../../ui'
import { FairyDemonModel } from './FairyDemonModel'

const TIME = '85f38b'

/** Tells of a new period of the hall. */
export class FairyDemonAdvWin extends BaseWinComp {
  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.showTime)
    this.setOnClickButton('btnJump', this.onJump)
  }

  override initView(): void {
    const { cycleCfg } = FairyDemonModel.ins
    this.updateImg('bg', `picture@shrine/bg/${UIID.FairyDemonAdvWin}_${cycleCfg?.id ?? 1}`)
    this.showTime()
  }

  private showTime(): void {
    const time = DateUtils.getFormatBySecond5(FairyDemonModel.ins.endTime, 1)
    this.updateRichText('labTime', [{ text: this.localized('ruins.reset2', [time]), textColor: TIME }])
  }

  private onJump(): void {
    const { skip } = zq.cfg.get('Shrine')?.get('Config') ?? {}
    this.close()
    if (skip) {
      zq.module.openModule(skip)
    }
  }
}
