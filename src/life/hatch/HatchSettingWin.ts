/*
 * Lets the player start automatic hatching, with a quicker pace for holders of a privilege card.
 * The toggle only records the wish in isQuick; begin checks the conditions, sends the request and
 * closes the window. A condition that fails leads to a message or to the view where it can be met.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { openOther } from '../../items/otherViews'
import { BaseWinComp, XButton, XToggle } from '../../ui'
import { WelfareVal } from '../../welfare/WelfareVal'
import { HatchModel } from './HatchModel'

const START = Ask.hatchByItself

/** Sets up automatic hatching, and starts it. */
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
    // A quick pace set earlier is offered again only while the card is still held.
    this.setQuick(HatchModel.ins.speedScale > 1 && this.hasCard)
    this.tellWhenOpen()
  }

  private tellWhenOpen(): void {
    const { isOpenAutoHatch, autoHatchLevel } = HatchModel.ins
    this.get('btnSure', XButton)?.setGrayScale(!isOpenAutoHatch)
    if (!isOpenAutoHatch) {
      this.updateLabel('labAbout', this.localized('hatch.autoFrom', [autoHatchLevel]))
    }
  }

  private get hasCard(): boolean {
    return !!models.WelfareModel.getPrivilegeData(WelfareVal.ActId.yuecard)
  }

  private setQuick(isQuick: boolean): void {
    this.isQuick = isQuick
    this.get('XToggle', XToggle, { isChecked: isQuick })
  }

  private toggle(isQuick: boolean): void {
    const { hasCard } = this
    // Without the card the toggle is set back to off, before the player is told why and shown the
    // privilege.
    this.setQuick(isQuick && hasCard)
    if (isQuick && !hasCard) {
      zq.module.toast(Tip.hatchCardSpeeds)
      openOther('PrivilegePopWin')
    }
  }

  private begin(): void {
    if (!HatchModel.ins.isOpenAutoHatch) {
      zq.module.toast('hatch.autoFrom', true, [HatchModel.ins.autoHatchLevel])
    } else if (this.canBegin()) {
      // The card is checked again here, since it may have run out after the toggle was set.
      this.reqModuleAction(START, { quick: this.isQuick && this.hasCard ? 1 : 0, auto: 1 })
      this.endGuide()
      this.close()
    }
  }

  /** Tells the player about a missing condition and opens its view. */
  private canBegin(): boolean {
    const model = HatchModel.ins
    const { code, count } = model.getHatchCost()
    if (model.checkCanUpgrade()) {
      zq.module.toast(Tip.raiseHatching)
      this.close()
      return false
    }
    if (model.isReachTopAotoTimes) {
      zq.module.toast('hatch.bagFull', true)
      this.close()
      zq.module.open(UIID.HatchAutoBagWin)
      return false
    }
    return GameUtils.isEnoughItem(code, count, true, true)
  }

  private endGuide(): void {
    const { guide } = zq
    // The null check keeps two unset ids from counting as a match.
    if (guide.currGuideId !== null && guide.currGuideId === guide.logic.eggGuideId) {
      guide.clearGuide()
    }
  }
}
