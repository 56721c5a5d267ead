/*
 * Extends the usual alert with a second way to revive a unit: watching an ad. The unit's place
 * travels with the request that reports the ad, and success leads to the same `PartnerRevive`
 * event that a revival by item causes.
 */
import { Ask } from '../../../proto'
import { AdType, AdUploadSrc } from '../../app/items/AdVal'
import type { AlertData } from '../../app/items/alerts'
import { models, shared } from '../../app/registry'
import { XButton } from '../../ui'
import { AlertWin } from '../../ui/windows/AlertWin'

const AD = AdType.TianMoRebirth
const WATCHED = Ask.noteWatchedAd
const AFTER_AWARDS = 0.08

/** Revives a unit for an item or for a watched ad. */
export class WonderLandRebirthWin extends AlertWin {
  private get place(): number {
    return (this._vdata as AlertData & { readonly rebirthIdx: number }).rebirthIdx
  }

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnAd', this.watch)
    this.addEvent('WonderLandExit', () => this.close())
    this.onResActionSuc(WATCHED, this.doDelay(this.callBack, AFTER_AWARDS))
    // A refused report leaves the window open and redraws the button, as the ad's availability may
    // have changed.
    this.onResActionFail(WATCHED, this.showAd)
  }

  override initView(): void {
    super.initView()
    const hasAds = shared.SdkUtils?.adEnable() ?? false
    this.setShown('btnAd', hasAds)
    if (hasAds) {
      // The ad button replaces the cancel button; without ads the alert keeps its usual buttons.
      this.setShown('btnCancel', false)
      this.showAd()
      models.AdModel.tellShown(AD)
    }
  }

  private showAd(): void {
    const { canWatch } = models.AdModel.getAdInfo(AD)
    this.setShown('Sprite', canWatch && models.AdModel.canSkipAdWatch())
    this.get('btnAd', XButton)?.setGrayScale(!canWatch)
  }

  private watch(): void {
    if (models.AdModel.getAdInfo(AD).canWatch) {
      const sdk = shared.SdkUtils
      sdk?.uploadAdAction(AD, AdUploadSrc.Click)
      // The report is sent from the callback, so a tap alone revives nobody.
      sdk?.watchAd(() => {
        sdk.uploadAdAction(AD, AdUploadSrc.Over)
        models.AdModel.reqAdWatchSuc(AD, [{ key: this.place, value: 1 }])
      })
    } else {
      models.AdModel.sayWhyNot(AD)
    }
  }

  private callBack(): void {
    this.dispatchEvent('PartnerRevive', this.place)
    this.close()
  }
}
