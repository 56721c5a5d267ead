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
    const pages: { [tag: string]: string | null } = {
      UserDeal: account.getUserDealWebURL(),
      PrivacyDeal: account.getPrivacyWebURL(),
    }
    this.get('webView', WebView, { url: pages[this._vdata.tag] ?? '' })
  }

  override showOpenAnim(): void {}
}
