/*
 * Fills the common award window with partners in place of items: it sorts them, hides the usual
 * button rows, sets the labels and title, and hands the list to the inherited `fillList`.
 */
import { zq } from '../../app/zq'
import { CommonGainWin } from '../../items/gain/CommonGainWin'
import { ComBuyButton, XButton } from '../../ui'
import { CardModel } from '../CardModel'
import type { CardVO } from '../CardVO'

/** a tap on a partner tells about it */
const SHOWN_ONLY = { showTip: true } as const

/** The partners that have gained a star. */
export class PartnerGainWin extends CommonGainWin {
  override initView(): void {
    const { data } = this._vdata as unknown as { readonly data: readonly CardVO[] }
    // The spread keeps `sort` from reordering the caller's array, and SHOWN_ONLY is carried by
    // clones, not by the cards that were passed in.
    const partners = [...data].sort(CardModel.ins.getSortCardsFn()).map((card) => card.clone().carry(SHOWN_ONLY))
    this.items = partners
    this.popList = []
    for (const name of ['btnNode', 'otherNode']) {
      this.setShown(name, false)
    }
    this.setShown('btnBlank', true)
    this.get('btnCancle', XButton)?.setBtnLabel(this.localized('common.back'))
    this.get('btnSure', ComBuyButton)?.setActionText(this.localized('common.queren'))
    this.addTitleEff()
    this.setListWidget()
    if (partners.length > 0) {
      this.fillList(this.items)
    } else {
      // Nothing to show: the window closes by timer, not in the middle of `initView`, and only if
      // it still exists then.
      zq.timer.scheduleOnce(() => this.isValid && this.close(), 0)
    }
  }
}
