import { shared } from '../../app/registry'
import { BaseWinComp } from '../../ui'
import { AdModel } from '../AdModel'

/** Explains the cards with which players needn't watch ads: editions and hosts differ. */
export class AdTequanWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.setOnClickButton('btnSure', this.close)
  }

  override initView(): void {
    const cards = this.localized(AdModel.ins.isMonthAdFree ? 'welfare.adFreeCards' : 'welfare.adFreeCard')
    const hasAds = shared.SdkUtils?.adEnable() ?? false
    const words = hasAds ? this.localized('welfare.adFreeAbout', [cards]) : this.localized('welfare.adFreeNoAds')
    this.updateLabel('labAbout', words)
  }
}
