import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { openOther } from '../../items/otherViews'
import { BaseWinComp, XButton, XToggle } from '../../ui'
import { WelfareVal } from '../../welfare/WelfareVal'
import { HatchModel } from './HatchModel'

const START = 10305
const [NEEDS_CARD, RISE_FIRST] = [900804, 900805]

/** How automatic hatching works, and its start. */
export class HatchSettingWin extends BaseWinComp {
  private isQuick = false

  override initEvents(): void {
    this.registerGuide('HatchSettingWin.btnSure', 'btnSure')
    this.setOnClickButton('btnSure', this.begin)
    this.get('XToggle', XToggle)?.setOnClickToggle(({ isChecked }: { isChecked: boolean }) => this.toggle(isChecked))
  }

  override initView(): void {
    this.updateRichText('lab1', [
      { text: this.localized('hatch.speed_up_tips'), textColor: '441b0a' },
      { text: this.localized('hatch.speed_up_tips2'), textColor: 'cc332f' },
    ])
    this.setQuick(HatchModel.ins.speedScale > 1)
    this.tellWhenOpen()
  }

  private tellWhenOpen(): void {
    const { isOpenAutoHatch, autoHatchLevel } = HatchModel.ins
    this.get('btnSure', XButton)?.setGrayScale(!isOpenAutoHatch)
    if (!isOpenAutoHatch) {
      this.updateLabel('labAbout', this.localized('hatch.autoFrom', [autoHatchLevel]))
    }
  }

  private setQuick(isQuick: boolean): void {
    this.isQuick = isQuick
    this.get('XToggle', XToggle, { isChecked: isQuick })
  }

  private toggle(isQuick: boolean): void {
    const hasCard = !!models.WelfareModel.getPrivilegeData(WelfareVal.ActId.yuecard)
    this.setQuick(isQuick && hasCard)
    if (isQuick && !hasCard) {
      zq.module.toast(NEEDS_CARD)
      openOther('PrivilegePopWin')
    }
  }

  private begin(): void {
    const { guide } = zq
    if (HatchModel.ins.checkCanUpgrade()) {
      zq.module.toast(RISE_FIRST)
      this.close()
      return
    }
    if (!HatchModel.ins.isOpenAutoHatch) {
      zq.module.toast('hatch.autoFrom', true, [HatchModel.ins.autoHatchLevel])
      return
    }
    this.reqModuleAction(START, { quick: this.isQuick ? 1 : 0, auto: 1 })
    if (guide.currGuideId !== null && guide.currGuideId === guide.logic.eggGuideId) {
      guide.clearGuide()
    }
    this.close()
  }
}
