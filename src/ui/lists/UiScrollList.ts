/*
 * Turns taps and calls from code into one selected entry index and reports clicks to handlers as
 * records. Cells stand in `live.used`; a position there is a slot, which is not the index of the
 * entry the cell shows. Cell buttons come in by slot through clickItem, code comes in by index
 * through setClickIndex, and both meet in changeItemSelected and tellClick. A selection that can't
 * be made yet waits in `_seleIndex` until lateUpdate tries it again.
 */
import type { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { type Node, register, type TouchEvent, TouchEventName, type Vec2 } from '../../engine'
import { BaseButton } from '../widgets/BaseButton'
import { CollectionList, type ScrollListEntry } from './core/CollectionList'
import { type Callback, type ClickRecord, replaced } from './core/handlers'
import type { UiListItem } from './UiListItem'

/** how the content moved last */
export const ScrollMoveDir = { None: 0, Left: 1, Right: 2, Up: 3, Down: 4 } as const
type ScrollMoveDir = (typeof ScrollMoveDir)[keyof typeof ScrollMoveDir]

/** The list that `updateList` fills; its cells carry a `UiListItem`. It knows which entry is selected. */
// biome-ignore lint/suspicious/noExplicitAny: each list has entries of its own
export class UiScrollList<T = any> extends CollectionList<T> {
  typeName = 'UiScrollList'
  /**
   * Hears of clicks reported by tellClick, whether they began with a cell button or with
   * clickDataIdex.
   */
  backHandler: Handler | null = null
  clickListHandler: Handler | null = null
  clickUnHitListHandler: Handler | null = null
  scrollHandler: Handler | null = null
  /** may refuse a click by answering false */
  _changingCallBack: ((data: T) => unknown) | null = null
  /**
   * Keeps its last value while the list stands still.
   */
  _scroMoveDir: ScrollMoveDir = ScrollMoveDir.None

  /**
   * An entry index, not a slot, so it stays valid while the selected entry has no cell; null until
   * something is selected.
   */
  protected _selectedIndex: number | null = null
  /** a selection that waits for entries, or for the end of the frame */
  protected _seleIndex: number | null = null
  private lastPosition: Vec2 = { x: 0, y: 0 }

  // ---------------------------------------------------------------- taps

  /** run with a click record when a cell is tapped or an entry is selected by `setClickIndex` */
  setClickListener(handler: Callback | null): this {
    this.backHandler = replaced(this.backHandler, handler)
    return this.listenToTaps()
  }

  /** whether cells become buttons */
  protected get wantsTaps(): boolean {
    return this.backHandler !== null
  }

  protected listenToTaps(): this {
    // Covers the cells already in use, which may have been made before there was a handler.
    this.live.used.forEach(this.listenTo, this)
    return this
  }

  /** for taps on the content: the second handler hears of those beside all cells */
  addClickListener(handler: Callback | null, unhit?: Callback | null): this {
    this.clickListHandler = replaced(this.clickListHandler, handler)
    if (unhit !== undefined) {
      this.clickUnHitListHandler = replaced(this.clickUnHitListHandler, unhit)
    }
    // Calling again only swaps the handlers; the content keeps a single touch listener.
    if (!this.content.has(TouchEventName.End)) {
      this.content.on(TouchEventName.End, this.onViewClick, this)
    }
    return this
  }

  protected override listenTo(entry: ScrollListEntry): void {
    const button = this.getItemButton(entry.node)
    // The entry serves as the listener's owner, so a cell passed in twice still answers a tap
    // once.
    if (button !== null && !button.onClick.has('click', undefined, entry)) {
      const { live } = this
      // The slot is looked up at the moment of the tap, because the entry's position in
      // `live.used` may have changed since.
      button.onClick.on('click', () => this.clickItem(live.used.indexOf(entry)), entry)
    }
  }

  protected getItemButton(cell: Node): BaseButton | null {
    const button = cell.getComponent(BaseButton)
    // A button the cell brings along is used in any case; one is added only when a handler wants
    // taps.
    return button ?? (this.wantsTaps ? cell.addComponent(BaseButton).clearBtnAnim() : null)
  }

  clickItem(slot: number, clickList = false, showTip = true): void {
    const entry = this.live.used[slot]
    // Also catches slot -1, which indexOf gives for an entry no longer in use.
    if (entry === undefined) {
      return
    }
    const { index, component } = entry
    const item = this.collection?.getItemAt(index) as T
    if (this._changingCallBack !== null && !this._changingCallBack(item)) {
      return
    }
    // Only a change of selection has to pass the open limit and clickOpen. A tap on the selected
    // entry skips both and still reaches the listener.
    if (index !== this._selectedIndex) {
      const openId = (item as { openId?: number | string } | null | undefined)?.openId
      if ((openId && !GameUtils.checkOpenLimit(openId, showTip)) || component?.clickOpen() === false) {
        return
      }
      this.changeItemSelected(index)
    }
    this.tellClick(slot, entry, item, clickList)
    this.bringOut(index)
  }

  protected tellClick(slot: number, entry: ScrollListEntry, item: T, clickList: boolean): void {
    if (this.virtual) {
      entry.component?.selectChange()
    }
    // For example, the cell at position 2 of `live.used` that shows entry 12 gives vIndex 2 and
    // index 12.
    const record: ClickRecord<T> = { vIndex: slot, index: entry.index, itemData: item, itemNode: entry.node }
    this.backHandler?.runWith(record)
    if (clickList) {
      this.clickListHandler?.runWith(record)
    }
  }

  protected onViewClick(event: TouchEvent): void {
    const [node] = zq.display.getTouchedChildren(this.content, event)
    const slot = this.live.used.findIndex((entry) => entry.node === node)
    // A touch outside all cells gives slot -1 and so no entry, which is the case for the second
    // handler.
    const entry = this.live.used[slot]
    if (entry === undefined) {
      this.clickUnHitListHandler?.run()
      return
    }
    if (entry.index !== this._selectedIndex) {
      this.changeItemSelected(entry.index)
    }
    if (this.virtual) {
      entry.component?.selectChange()
    }
    const itemData = this.collection?.getItemAt(entry.index)
    this.clickListHandler?.runWith({ vIndex: slot, index: entry.index, itemData, itemNode: entry.node })
  }

  // ---------------------------------------------------------------- selection

  get selectedIndex(): number | null {
    return this._selectedIndex
  }

  protected changeItemSelected(index: number): void {
    const before = this._selectedIndex
    this._selectedIndex = index
    if (before !== null) {
      // An entry without a cell is passed over here; markCell works out the mark from the index
      // instead.
      markSelected(this.live.at(before)?.component, false)
    }
    markSelected(this.live.at(index)?.component, true)
  }

  /** selects an entry, shows it and runs the click listener; waits for the entries when there are none yet */
  setClickIndex(index: number, _flag = true): void {
    if (this.entryCount === 0 || !this.node.activeInHierarchy) {
      this._seleIndex = index
      return
    }
    // Cleared before the click, since clickDataIdex or a listener may set a new waiting index that
    // must not be lost.
    this._seleIndex = null
    if (!this.isWhole(index)) {
      this.moveTo(index)
    }
    this.clickDataIdex(index)
  }

  /** the click of an entry, wherever it is */
  clickDataIdex(index: number): void {
    const entry = this.live.at(index)
    if (entry === undefined) {
      // With no entries the index is kept for later; with entries but no cell for this one, the
      // request is dropped and any waiting index with it.
      this._seleIndex = this.entryCount === 0 ? index : null
      return
    }
    if (index !== this._selectedIndex) {
      this.changeItemSelected(index)
    }
    this.tellClick(this.live.used.indexOf(entry), entry, this.collection?.getItemAt(index) as T, false)
  }

  override lateUpdate(): void {
    super.lateUpdate()
    if (this._seleIndex !== null && this.entryCount > 0) {
      // The waiting index may be too high for the entries that came: 7 with 5 entries selects 4.
      // If the node is still inactive, setClickIndex stores the index again.
      this.setClickIndex(Math.min(this._seleIndex, this.entryCount - 1))
    }
  }

  // ---------------------------------------------------------------- scrolling

  /** puts the entry into the middle of the view, as far as the list goes */
  moveTo(index: number, click = false, offset?: Partial<Vec2>): void {
    if (this.entryCount === 0) {
      if (click) {
        this.clickDataIdex(index)
      }
      return
    }
    const { grid } = this
    if (grid.flow === 'none') {
      return
    }
    const at = Math.max(0, Math.min(index, this.entryCount - 1))
    const { x, y } = this.getItemPos(at)
    // Half the view is taken off the entry's position to centre it. In a view of 400, a position
    // of -1000 gives 1000 - 200 = 800, cut to 700 if `longest` is 700. `offset.y` counts only in
    // vertical lists: 50 makes the goal 750 before the cut.
    const half = this.viewLength / 2 + (grid.isSideways ? 0 : (offset?.y ?? 0))
    const goal = Math.abs(grid.isSideways ? x : y) - half
    this.scrollView.scrollTo(this.offsetFor(Math.max(0, Math.min(goal, this.longest))))
    this.follow()
    // Comes after the scrolling because clickDataIdex finds only entries that have a cell by now.
    if (click) {
      this.clickDataIdex(at)
    }
  }

  /** the cells around an entry, without moving the content @public */
  jumpToIndex(index: number): void {
    const { live, need } = this
    if (live.used.length > 0) {
      // With need 5 and 20 entries, index 10 gives 8 to 12, while index 19 is held back to 15 to
      // 19 so that the range stays full at the end.
      const start = Math.max(0, Math.min(index - Math.floor((need - 1) / 2), this.entryCount - need))
      live.assign(start, start + need - 1)
      this.cull()
    }
  }

  /** a share of the way from 0 to 1 on each axis @public */
  scrollToByTime(percent: Partial<Vec2>, seconds = 0): void {
    this.scrollView.scrollToPercent(percent, seconds)
  }

  /** @public */
  scrollToOffSet(offset: Partial<Vec2>, seconds = 0): void {
    this.scrollView.scrollTo(offset, seconds)
  }

  /** where the content stands */
  getScrollingPosition(): { scrollH: number; scrollV: number } {
    const { x, y } = this.content
    return { scrollH: x, scrollV: y }
  }

  /** @public */
  setScrollingListener(handler: Callback | null): this {
    this.scrollHandler = replaced(this.scrollHandler, handler)
    return this
  }

  protected override onScrolling(): void {
    const { x, y } = this.content
    const { lastPosition, grid } = this
    // Only the scroll axis decides the direction; movement across it leaves the old value.
    if (grid.isSideways ? x !== lastPosition.x : y !== lastPosition.y) {
      this._scroMoveDir = grid.isSideways
        ? x > lastPosition.x
          ? ScrollMoveDir.Right
          : ScrollMoveDir.Left
        : y > lastPosition.y
          ? ScrollMoveDir.Up
          : ScrollMoveDir.Down
    }
    super.onScrolling()
    // Here either axis counts, and the handler stays quiet when nothing moved. `lastPosition` is
    // updated before it runs, so a handler that causes another onScrolling is compared with the
    // new place.
    if (x !== lastPosition.x || y !== lastPosition.y) {
      lastPosition.x = x
      lastPosition.y = y
      this.scrollHandler?.runWith(this.getScrollingPosition())
    }
  }

  protected override markCell({ component, index }: ScrollListEntry): void {
    // Sets false as well as true, because a cell that showed the selected entry may now show
    // another.
    markSelected(component, index === this._selectedIndex)
  }

  override onDestroy(): void {
    super.onDestroy()
    for (const handler of [this.backHandler, this.clickListHandler, this.clickUnHitListHandler]) {
      handler?.recover()
    }
  }
}

/** only some cells show whether they are selected */
function markSelected(component: UiListItem | null | undefined, selected: boolean): void {
  // The `in` test also finds accessors inherited from a cell class, so a cell takes part by
  // declaring `selected` as a field or a setter.
  if (component && 'selected' in component) {
    component.selected = selected
  }
}

register('UiScrollList', UiScrollList as new () => UiScrollList)
