import { BaseWinComp } from '../../ui'
import { offeredCards, PrivilegeCardItem } from './PrivilegeCardItem'

/** Offers the cards to a player who lacks their privileges. */
export class PrivilegePopWin extends BaseWinComp<undefined> {
  override initView(): void {
    this.keepDrawn(this.drawCards)
  }

  private drawCards(): void {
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
