/*
 * Shows which item and how many of it are about to be spent, and runs the caller's handler once
 * the player agrees. The window spends nothing itself; that is up to the handler.
 */
import { CfgUtils } from '../app/cfg/CfgUtils'
import type { Handler } from '../app/Handler'
import type { ItemObject } from '../app/items/itemKinds'
import { models } from '../app/registry'
import { BaseWinComp } from '../ui'

const TEXT_COLOUR = '110505'

export interface PayAlertData {
  /** item and count that will be spent */
  readonly vo: ItemObject
  /**
   * Run when `btnSure` is clicked, just before the window closes.
   */
  readonly payHandler: Handler
}

/** Asks before something of the bag is spent. */
export class PayAlertWin extends BaseWinComp<PayAlertData> {
  override initEvents(): void {
    this.setOnClickButton('btnSure', this.onClickSure)
  }

  override initView(): void {
    const { code, count, name } = this._vdata.vo
    const icon = CfgUtils.getIconByCode(code)
    const text = this.localized('common.chongzhitishi', [count, name])
    this.updateRichText('richContent', [{ text, textColor: TEXT_COLOUR }])
    // This is the amount the bag holds; the amount to be spent stands in the text above.
    this.keepDrawn(() => this.updateLabel('labelCost', models.BagModel.getItemCount(code)))
    this.updateImg('imgCost', icon)
    this.updateImg('imgIcon', icon)
  }

  private onClickSure(): void {
    this._vdata.payHandler.run()
    this.close()
  }
}
