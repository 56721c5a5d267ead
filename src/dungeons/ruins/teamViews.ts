/*
 * Shows the members of a run in two windows that share one roster, the second of which also offers
 * to restore them.
 */
import { Ask } from '../../../proto'
import { zq } from '../../app/zq'
import { BaseWinComp, ComBuyButton } from '../../ui'
import { RuinsModel } from './RuinsModel'
import { showRoster } from './roster'

/** Lists all members of the run. */
export class RuinsPartnersWin extends BaseWinComp<undefined> {
  override initView(): void {
    showRoster(this)
  }
}

/** Sells a pill that restores the HP of all members. */
export class RuinsReviveWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.setOnClickButton('btnBuy', () => zq.proxy.ruins.onReqBuy())
    // The proxy decides what a press on the button sends, so success of either request, using or
    // buying, closes the window.
    this.onResActionSuc(Ask.reviveInRuins, this.close)
    this.onResActionSuc(Ask.buyRuinsRevival, this.close)
  }

  override initView(): void {
    showRoster(this)
    const button = this.get('btnBuy', ComBuyButton)
    button?.setActionText(this.localized('common.use'))
    button?.setCost([RuinsModel.ins.getRecoveryExp()])
  }
}
