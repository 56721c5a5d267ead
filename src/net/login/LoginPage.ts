import { game } from '../../engine'
import { host } from '../../framework'
import { BaseWinComp } from '../../ui'
import { ZqNative } from '../host/ZqNative'
import { LoginView } from './LoginView'

/** The background of the login; what can be done there is the login view's. */
export class LoginPage extends BaseWinComp {
  override initView(): void {
    const ofHost = host()?.customLoginBg
    const isCustom = !!ofHost || ZqNative.customLoginBg
    if (isCustom) {
      this.updateImg('imgBg', ofHost || 'login1_bg#login_hw_bg')
    }
    game.nextFrame(() => {
      if (!this.isValid) {
        return
      }
      if (!isCustom) {
        this.updateImg('imgBg', 'login1_bg#login_bg')
      }
      this.loadPrefabNode('gui/login/LoginView', LoginView, (node) => this.get('viewNode')?.addChild(node))
    })
  }

  /** It stays in sight behind the windows that cover it. */
  override onPause(): void {
    this.node.active = true
  }

  override showOpenAnim(): void {}

  override addDarkMask(): void {}
}
