/*
 * Adds to the list of looks what the worn kinds share: their order, a box with summed attributes,
 * and dots for unseen looks outside the visible part. The dots are worked out from the displayed
 * cells, so they are refreshed shortly after each fill and when scrolling ends.
 */
import { zq } from '../../../app/zq'
import { TouchEventName } from '../../../engine'
import { highestFirst } from '../../../items/gear/orders'
import { LooksPanel } from '../LooksPanel'
import { isUnseen, type LookRow, leaveShelf, type Shelf } from '../shelves'
import { inPairs } from './lines'

/**
 * con_num is 0 for owned looks, so locked ones whose item lies in the bag lead the list, even
 * before the look in use.
 */
const ORDER = highestFirst<LookRow>(
  ({ con_num }) => con_num,
  ({ use }) => use,
  ({ unlock }) => unlock,
  ({ quality }) => quality,
)
/** until the cells have found their places */
const SETTLED = 0.1

/** Base of panels with looks that the hero's figure wears. */
export abstract class WardrobePanel extends LooksPanel {
  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnInfo', this.showTotal)
    this.get('attNode')?.on(TouchEventName.Start, () => this.setShown('attNode', false), this)
    this.list?.setScollEndHandler(this.markEdges)
  }

  protected override order(a: LookRow, b: LookRow): number {
    return ORDER(a, b)
  }

  protected override leave(shelf: Shelf): void {
    leaveShelf(shelf, true)
  }

  protected override fill(): void {
    super.fill()
    // Cancels a pending refresh, so that several fills within 0.1 seconds end in one call after
    // the last.
    this.unschedule(this.markEdges)
    this.scheduleOnce(this.markEdges, SETTLED)
  }

  /** New looks beyond the edges of the list. */
  private readonly markEdges = (): void => {
    const { list, shelf } = this
    const seen = list?.displayData.map(({ id }) => id) ?? []
    // These ids are compared with places in the data, not with look codes: with places 3 to 8 on
    // display, the left dot covers 0 to 2 and the right one 9 onwards.
    const [first, last] = [Math.min(...seen), Math.max(...seen)]
    const isNewWhere = (isThere: (place: number) => boolean): boolean =>
      !!shelf && !!list?.data.some(({ id }, place) => isThere(place) && isUnseen(shelf, id))
    this.setShown(
      'redLeft',
      isNewWhere((place) => place < first),
    )
    this.setShown(
      'redRight',
      isNewWhere((place) => place > last),
    )
  }

  /** The attributes of all looks of this kind together. */
  private showTotal(): void {
    // A shelf without total gives no lines, and so the toast instead of an empty box.
    const lines = this.shelf?.total?.().toDescriptions() ?? []
    if (lines.length === 0) {
      zq.module.toast('role.wsx', true)
      return
    }
    this.updateLabel('labAttInfo0', inPairs(lines))
    this.setShown('attNode', true)
  }
}
