/*
 * Decides what confirming and cancelling mean for an ordinary reset. Depending on the window's
 * data, the partner leaves a line-up, loses its stages, or loses all its growth.
 */
import type { ItemPair } from '../../../app/cfg/rows'
import { zq } from '../../../app/zq'
import { XButton } from '../../../ui'
import { ResetWin } from './ResetWin'
import { fullRefund, stageRefund } from './refunds'

/** Takes back a partner's growth, or its place in a line-up together with it. */
export class PartnerResetWin extends ResetWin {
  /**
   * The partner's own line-up goes before the one in the window's data; 0 means there is none.
   */
  private get team(): number {
    return this.ownTeam || (this._vdata.formation_id ?? 0)
  }

  /** The title names the loss, unless the window's data have another one. */
  protected override get title(): string | undefined {
    return super.title ?? (this._vdata.addHS ? undefined : 'cards.reborn_prompt')
  }

  override initView(): void {
    super.initView()
    // With a line-up given, both buttons act, so they get labels of their own: one leaves
    // directly, the other leaves and resets.
    if (this._vdata.formation_id) {
      this.get('btnCancal', XButton)?.setBtnLabel(this.localized('cards.resetZhiJie'))
      this.get('btnSure', XButton)?.setBtnLabel(this.localized('cards.resetChongSheng'))
    }
  }

  protected override getRefund(): readonly ItemPair[] {
    return this._vdata.addHS ? stageRefund(this.card, false) : fullRefund(this.card)
  }

  protected override onSure(): void {
    const { addAll, addHS } = this._vdata
    // addAll turns off the line-up from the data, but not the partner's own.
    if (this.ownTeam || (!addAll && this.team)) {
      this.leaveAndReset(this.team)
    } else if (addHS) {
      zq.proxy.partner.reqHSReset(this.card.code)
    } else {
      zq.proxy.partner.reqReborn(this.card.code)
    }
  }

  protected override onCancel(): void {
    if (this.team) {
      this.leave(this.team)
    }
  }
}
