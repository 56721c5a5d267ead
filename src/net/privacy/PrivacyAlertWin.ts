import { zq } from '../../app/zq'
import { BaseWinComp, XButton } from '../../ui'
import { AccountModel } from '../AccountModel'
import { SdkUtils } from '../host/SdkUtils'
import { ServerModel } from '../server/ServerModel'
import { LoginAlertType, openAgreement } from './agreements'

/** links in the text */
const USER_LINK = 'PrivacyAlertWin.user'
const PRIVACY_LINK = 'PrivacyAlertWin.privacy'

/** Asks for consent to the agreement and the privacy policy; without it there is no way on. */
export class PrivacyAlertWin extends BaseWinComp {
  /** a tap beside the window is no answer */
  override clickDarkClose = true

  override initEvents(): void {
    this.setOnClickButton('btnSure', this.onAgree)
    this.setOnClickButton('btnNo', this.onDecline)
    this.addEvent('GlobalRichTextClickEvent', this.onClickLink)
  }

  override initView(): void {
    const { isHuaWeiChannel } = AccountModel.ins
    this.setShown('labContent2', isHuaWeiChannel)
    if (isHuaWeiChannel) {
      this.get('btnSure', XButton)?.setBtnLabel(this.localized('login.agreeAndGo'))
    }
  }

  private onAgree(): void {
    zq.gms.dispatchEvent('LoginPrivacyAction', { agree: true })
    this.close()
    if (AccountModel.ins.isHuaWeiChannel && ServerModel.ins.extendInfo?.is_open_directly === 1) {
      zq.gms.dispatchEvent('ForceEnterGame')
    }
  }

  private onDecline(): void {
    zq.gms.dispatchEvent('LoginPrivacyAction', { agree: false })
    if (!SdkUtils.alertExit(this.localized('login.askToLeave'))) {
      zq.module.toast('login.needsConsent', true)
    }
  }

  /** The listener gets the link's parameter in the place of the event's data. */
  private onClickLink(_: string, link: string): void {
    const { isHuaWeiChannel } = AccountModel.ins
    if (link === USER_LINK) {
      openAgreement(LoginAlertType.UserDeal, isHuaWeiChannel)
    } else if (link === PRIVACY_LINK) {
      openAgreement(LoginAlertType.PrivacyDeal, isHuaWeiChannel)
    }
  }
}
