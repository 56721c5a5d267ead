/*
 * Places one gift cell per threshold of a pack on the purchase bar. show replaces the data and
 * requests only the cells that are still lacking; each cell that arrives joins the list and
 * triggers a new draw. The position in the list decides which gift a cell shows.
 */
import type { Node } from '../../../engine'
import type { BaseViewComp } from '../../../ui'
import { type GroupGift, SuperValGroupBuyingItem } from './SuperValGroupBuyingItem'
import { type GroupRow, thresholdsOf } from './SuperValGroupBuyingModel'

const GIFT = 'gui/yunying/Yunying51Item'
const BAR = { start: 33 - 235, width: 470 } as const

/** The gifts of a pack, each at its place on the bar. */
export class GroupGifts {
  private readonly cells: SuperValGroupBuyingItem[] = []
  private data: readonly GroupGift[] = []
  private asked = 0

  constructor(
    private readonly view: BaseViewComp,
    private readonly place: Node | null,
  ) {}

  show(actId: number, row: GroupRow): void {
    // The thresholds come in ascending order, since JavaScript lists integer keys that way.
    this.data = thresholdsOf(row).map((threshold) => {
      return { actId, group: row.id, threshold, items: row.goal?.[threshold] ?? [] }
    })
    // cells are kept for the next pack
    for (; this.asked < this.data.length; this.asked++) {
      // Loading may end after another pack was chosen, so draw reads the current data. Counting
      // requests instead of loaded cells keeps a second show from loading the same cells twice.
      this.view.loadPrefabNode(GIFT, SuperValGroupBuyingItem, (node, cell) => {
        this.place?.addChild(node)
        this.cells.push(cell)
        this.draw()
      })
    }
    this.draw()
  }

  private draw(): void {
    for (const [at, cell] of this.cells.entries()) {
      const gift = this.data[at]
      // A pack with fewer gifts than the one before leaves cells over, which are hidden.
      cell.node.active = gift !== undefined
      if (gift) {
        // Puts each gift at the end of its equal section. With three gifts the places are about
        // -45, 111 and 268, and the last is the right end of the bar.
        cell.node.setPosition(BAR.start + (BAR.width / this.data.length) * (at + 1), 0)
        cell.show(gift)
      }
    }
  }
}
