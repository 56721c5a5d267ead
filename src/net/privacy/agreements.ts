import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { AccountModel } from '../AccountModel'

/** documents of the login */
export const LoginAlertType = { ShiLing: 1, UserDeal: 2, PrivacyDeal: 3 } as const

/** Opens the user agreement or the privacy policy: the channel's web page when it has one, else the text. */
export function openAgreement(kind: 2 | 3, asPage = !!pageOf(kind)): void {
  if (asPage) {
    zq.module.open(UIID.PrivacyWebPage, { tag: kind === LoginAlertType.UserDeal ? 'UserDeal' : 'PrivacyDeal' })
  } else {
    zq.module.open(UIID.ShiLingTipsWin, kind)
  }
}

function pageOf(kind: 2 | 3): string | null {
  const account = AccountModel.ins
  return kind === LoginAlertType.UserDeal ? account.getUserDealWebURL() : account.getPrivacyWebURL()
}
