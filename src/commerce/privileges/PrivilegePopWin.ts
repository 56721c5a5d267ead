import { Ask } from '../../../proto'
import { BaseWinComp } from '../../ui'
import { offeredCards, PrivilegeCardItem } from './PrivilegeCardItem'

const CLAIM = Ask.claimPrivilegeCard

/** Offers the cards to whoever would need one. */
export class PrivilegePopWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.addEvent('PrivilegeDataUpdate', this.redraw)
    this.onResActionSuc(CLAIM, this.redraw)
  }

  override initView(): void {
    this.redraw()
  }

  private redraw(): void {
    const cards = offeredCards()
    for (const place of [1, 2]) {
      const data = cards[place - 1]
      this.setShown(`item${place}`, data !== undefined)
      if (data) {
        this.get(`item${place}`, PrivilegeCardItem, { data })
      }
    }
  }
}
