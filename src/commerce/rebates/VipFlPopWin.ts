/*
 * Fills one popup in two forms: with isNew set it shows the sum already charged and takes its
 * picture from vipFlInfo, otherwise it hides that label and uses vipFanlyImgUrl.
 */
import { models } from '../../app/registry'
import { BaseWinComp } from '../../ui'
import { trustedPicture } from './trustedPicture'

/** Shows the part of the player's payments that is returned to him. */
export class VipFlPopWin extends BaseWinComp<{ readonly isNew?: boolean } | null | undefined> {
  override initView(): void {
    const { vipFanlyImgUrl, vipFlInfo, realCharget } = models.ChargeModel
    const isNew = this._vdata?.isNew === true
    this.setShown('labMoney', isNew)
    this.updateLabel('labMoney', this.localized('vip.charged', [realCharget]))
    // If trustedPicture returns undefined, as it does for a missing address, the bundled picture
    // is shown.
    this.updateImg('imgBg', trustedPicture(isNew ? vipFlInfo?.img : vipFanlyImgUrl) ?? 'recharge1#img_fanli')
  }
}
