import { game } from '../../engine'
import { host } from '../../framework'
import { BaseWinComp } from '../../ui/views/BaseWinComp'
import { BACKGROUND, hasOwnBackground, LOGIN_VIEW } from './firstPage'
import { LoginView } from './LoginView'

/** The background of the login; its controls belong to the login view. */
export class LoginPage extends BaseWinComp {
  override initView(): void {
    const isCustom = hasOwnBackground()
    if (isCustom) {
      this.updateImg('imgBg', host()?.customLoginBg || 'login1_bg#login_hw_bg')
    }
    game.nextFrame(() => {
      if (!this.isValid) {
        return
      }
      this.setShown('sky', true)
      if (!isCustom) {
        this.updateImg('imgBg', BACKGROUND)
      }
      this.loadPrefabNode(LOGIN_VIEW, LoginView, (node) => this.get('viewNode')?.addChild(node))
    })
  }

  /** It stays in sight behind the windows that cover it. */
  override onPause(): void {
    this.node.active = true
  }

  override showOpenAnim(): void {}

  override addDarkMask(): void {}
}
