import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { host } from '../../framework'
import { BaseWinComp } from '../../ui'
import { layHostButton } from '../host/HostButton'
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
    // only the host's own button, which lies over ours, leads to the club
    this.setShown('btnClub', !!host()?.showWeChatGameClubButton)
    this.setShown('btnGzh', SdkUtils.gameClubEnable())
    layHostButton('club', this.get('btnClub'))
  }
}
