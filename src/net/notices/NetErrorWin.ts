/*
 * Tells why the connection ended and tries to bring it back, both on a timer and by button. It
 * closes on the GameServerConnected event or when a check finds the socket working. Subclasses
 * reuse showReason and labelButtons but may replace the handlers and the timers.
 */
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { language, log } from '../../framework'
import { BaseWinComp, BtnColorType, XButton } from '../../ui'
import { SdkUtils } from '../host/SdkUtils'
import { NetNodeState } from '../socket/NetNode'

const FIRST_TRY_SECONDS = 3
const TRY_SECONDS = 10

export interface NetErrorData {
  /** language key or text of the reason */
  dec?: string
  /** leaves only the way back to the login page */
  single?: boolean
}

/** The connection is lost, or the server has ended it. */
export class NetErrorWin extends BaseWinComp<NetErrorData | null | undefined> {
  /** a tap beside the window leaves it open */
  override clickDarkClose = true

  override initEvents(): void {
    this.addEvent('GameServerConnected', this.close)
    this.addEvent('GameServerDisConnect', () => log.net.info('连接失败'))
    this.setOnClickButton('btnLogin', () => SdkUtils.restartGame())
    this.setOnClickButton('btnSure', this.onClickReconnect)
    this.labelButtons('common.cxlj')
  }

  protected labelButtons(sure: string): void {
    this.get('btnLogin', XButton)?.setBtnLabel(this.localized('common.fhdl'), BtnColorType.Big_Green)
    this.get('btnSure', XButton)?.setBtnLabel(this.localized(sure), BtnColorType.Big_Yellow)
  }

  override initView(): void {
    this.showReason()
    // Returning here also skips both timers, so a single window neither polls the state nor
    // reconnects by itself.
    if (this._vdata?.single) {
      this.setShown('btnSure', false)
      return
    }
    this.schedule(this.closeWhenBack, 1)
    // The first try comes after 3 seconds and the others 10 seconds apart: at 3, 13, 23 and so on.
    this.schedule(() => zq.net.reconnect(), TRY_SECONDS, undefined, FIRST_TRY_SECONDS)
  }

  protected showReason(): void {
    if (zq.module.has(UIID.PowerSavingSettingWin)) {
      zq.module.remove(UIID.PowerSavingSettingWin)
    }
    const reason = this._vdata?.dec || 'common.duanxiancl'
    // dec may be a language key or finished text; what isn't a known key is shown as it stands.
    this.updateLabel('labTips', language.has(reason) ? this.localized(reason) : reason)
    zq.gms.dispatchEvent('ClosePowerSaving')
  }

  private closeWhenBack(): void {
    if (zq.net.getState() === NetNodeState.Working) {
      this.close()
    }
  }

  /**
   * The connection may have come back since the last check, and then a tap closes the window
   * instead of connecting anew.
   */
  private onClickReconnect(): void {
    if (zq.net.getState() === NetNodeState.Working) {
      this.close()
    } else {
      zq.net.reconnect()
    }
  }
}
