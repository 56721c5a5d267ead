/*
 * Tells the player to restart for an update, in words chosen by update_for: a value of 1 reads
 * common.force_update1. With force set, the close button is hidden and taps beside the window do
 * nothing.
 */
import { zq } from '../../app/zq'
import { BaseWinComp } from '../../ui'
import { SdkUtils } from '../host/SdkUtils'
import type { ForceUpdate } from '../server/forceUpdate'

/** A new client or new game tables are out. */
export class ForceUpdateWin extends BaseWinComp<ForceUpdate> {
  override initEvents(): void {
    this.setOnClickButton('btnSure', () => SdkUtils.restartGame())
    this.setOnClickButton('btnKefu', () => SdkUtils.openKefuChat())
    this.setOnClickButton('bgNode', this.onClickBeside)
  }

  override initView(): void {
    const { force, update_for } = this._vdata
    this.setShown('btnClose', !force)
    this.setShown('btnKefu', SdkUtils.wxKefuEnable())
    const text = this.localized(`common.force_update${update_for}`)
    this.updateRichText('labContent', { text, textColor: '4B3734', props: { size: 26 } })
    if (force) {
      zq.battleMgr?.pushBattle(true)
    }
  }

  private onClickBeside(): void {
    if (!this._vdata.force) {
      this.onClickClose()
    }
  }

  /**
   * Overridden so that a tap on the dark ground obeys force just as one on bgNode does.
   */
  override onDarkClose(): void {
    this.onClickBeside()
  }
}
