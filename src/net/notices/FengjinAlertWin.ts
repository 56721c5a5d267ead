import { host } from '../../framework'
import { SdkUtils } from '../host/SdkUtils'
import { pauseAutoEnter } from '../login/autoEnter'
import { NetErrorWin } from './NetErrorWin'

/** The account is banned: there is no way on. */
export class FengjinAlertWin extends NetErrorWin {
  override initEvents(): void {
    this.setOnClickButton('btnLogin', () => this.leave(() => SdkUtils.restartGame()))
    this.setOnClickButton('btnSure', () => this.leave(() => SdkUtils.openKefuChat()))
    this.labelButtons('common.lianxikefu')
  }

  override initView(): void {
    this.showReason()
    if (!host()?.openKefuChat) {
      this.setShown('btnSure', false)
      this.updateLabel('labTips', this.localized('common.bannedFor'))
    }
  }

  /** The next login waits for the player. */
  private leave(go: () => void): void {
    pauseAutoEnter(true)
    go()
  }
}
