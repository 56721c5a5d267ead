/*
 * Requests the path's state on opening and at each change of day, and binds the configured nodes
 * to the items of the page. Later model events scroll the page only when the next node has
 * changed, so a purchase in a shop does not move it.
 */
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { game, ScrollView } from '../../engine'
import { BaseWinComp, uiidOf } from '../../ui'
import { FairylandItem } from './FairylandItem'
import { FairylandModel, pathOf } from './FairylandModel'
import { HARD } from './keys'

const SHOP = 910

/** Shows the path of the day, from its foot to its end. */
export class FairylandMainView extends BaseWinComp {
  private readonly model = FairylandModel.ins
  /** the next node at the last scroll */
  private next = 0

  override initEvents(): void {
    this.onModelEvent(this.model.type, () => this.next !== this.model.newLevel && this.scrollToNext())
    this.addEvent('GlobalCrossDay', this.begin)
    this.setOnClickButton('btnShop', () => zq.module.openModule(`${uiidOf('ShopWin')}#${SHOP}`))
  }

  override initView(): void {
    // Cleared right after the window opens, so that the same victory is not celebrated again on
    // the next visit.
    if (this.model.isOpenOver()) {
      zq.module.open(UIID.FairylandOverWin)
      this.model.isOver = false
    }
    this.begin()
    for (const row of pathOf()) {
      this.get(`item${row.cid}`, FairylandItem, { data: row })
    }
    this.keepDrawn(this.drawProgress)
    this.scrollToNext()
  }

  private begin(): void {
    zq.proxy.fairyland.Req_Fairyland_Hard(HARD)
  }

  private drawProgress(): void {
    this.updateLabel('labProgress', `${this.model.newLevel - 1}/${pathOf().length}`)
  }

  /** Scrolls the next node to the middle, as far as the path allows. */
  private scrollToNext(): void {
    this.next = this.model.newLevel
    // On a finished path `newLevel` is one past the last node, so no item is found and the page
    // stays where it is.
    const next = this.get(`item${this.next}`)
    const scroll = this.get('scrollView', ScrollView)
    if (next && scroll) {
      // The boxes measured below are only right once the layout is up to date.
      game.layoutNow(this.node)
      const content = next.parent?.worldBox()
      const { y, height } = next.worldBox()
      // With content from 0 to 1000 and a node at 700 of height 100, the node's middle is 250 from
      // the far edge; a view of height 400 then scrolls to 50.
      const below = content ? content.y + content.height - y - height / 2 : 0
      scroll.scrollTo({ y: below - scroll.node.height / 2 })
    }
  }
}
