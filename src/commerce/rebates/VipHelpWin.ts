import { rechargeText } from '../../net/host/prices'
import { BaseWinComp } from '../../ui'

/** Explains how VIP levels are reached, and their privileges. */
export class VipHelpWin extends BaseWinComp {
  override initView(): void {
    this.updateLabel('labHow', rechargeText(this.localized('vip.how')))
  }
}
