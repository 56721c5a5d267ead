/*
 * Shows the user agreement or the privacy policy as a web page, at the address that AccountModel
 * gives.
 */
import { WebView } from '../../engine'
import { BaseWinComp } from '../../ui'
import { AccountModel } from '../AccountModel'

/** The channel's own page of an agreement. */
export class PrivacyWebPage extends BaseWinComp<{ tag: string }> {
  override initEvents(): void {
    this.setOnClickButton('btnSure', this.close)
  }

  override initView(): void {
    const account = AccountModel.ins
    // Any tag other than UserDeal means the privacy policy, for the title and the address alike.
    const isUserDeal = this._vdata.tag === 'UserDeal'
    const url = isUserDeal ? account.getUserDealWebURL() : account.getPrivacyWebURL()
    this.updateLabel('labTitle', this.localized(isUserDeal ? 'login.type2' : 'login.type3'))
    this.get('webView', WebView, { url: url ?? '' })
  }

  override showOpenAnim(): void {}
}
