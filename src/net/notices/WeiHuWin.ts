import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { host } from '../../framework'
import { BaseWinComp } from '../../ui'
import { SdkUtils } from '../host/SdkUtils'
import type { ServerInfo } from '../server/ServerInfo'

/** The chosen server is under maintenance. */
export class WeiHuWin extends BaseWinComp<ServerInfo> {
  override initEvents(): void {
    this.setOnClickButton('btnGzh', () => zq.module.open(UIID.GzhImgWin))
  }

  override initView(): void {
    const { start_at = '', end_at = '' } = this._vdata.notice ?? {}
    this.updateLabel('labContent', this.localized('login.weihu', [start_at, end_at]))
    const hasClub = SdkUtils.gameClubEnable()
    // only the host's own button, which lies over ours, leads there
    const hasClubButton = !!host()?.showWeChatGameClubButton
    this.setShown('btnClub', hasClubButton)
    this.setShown('btnGzh', hasClub)
    if (hasClubButton) {
      // its place is known once the layout of this frame stands
      this.scheduleOnce(() => this.layClubButton())
    }
  }

  /** The host's own button lies over ours. */
  private layClubButton(): void {
    const place = this.get('btnClub')
    if (place) {
      SdkUtils.showWxGameClubBtn(place, place.worldPosition)
    }
  }

  override onDispose(): void {
    SdkUtils.hideWxGameClubBtn()
  }
}
