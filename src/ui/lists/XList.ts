import type { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { freely } from '../../app/Tap'
import { type Node, register, type Vec2 } from '../../engine'
import { CellList, type ListCell } from './core/CellList'
import { Goal } from './core/Goal'
import { type Callback, type ClickRecord, replaced } from './core/handlers'
import { Pages } from './core/Pages'
import { XListItem } from './XListItem'

interface XListCell extends ListCell {
  readonly item: XListItem | null
}

const NONE = -1

/**
 * The list that most screens use: `updateXList` gives it an array, and each entry is shown by a copy of the template
 * with an `XListItem`. It knows which entry is selected.
 */
// biome-ignore lint/suspicious/noExplicitAny: each list has entries of its own
export class XList<T = any> extends CellList<XListCell> {
  /** selecting a selected entry runs the select handler again */
  repeatEventSingle = false
  /** free for the view of the list */
  INDEX = 0
  LAST_IDX = 0
  /** lengths of single entries in a list of uneven cells */
  readonly _customSize: { [listId: number]: number } = {}

  private entries: readonly T[] = []
  private chosen = NONE
  private _renderHandler: Handler | null = null
  private _initHandler: Handler | null = null
  private _selectHandler: Handler | null = null
  private _clickListener: Handler | null = null
  private _listClickListener: Handler | null = null
  private _afterRender: Handler | null = null
  private _scrollHandler: Handler | null = null
  private _scrollEndHandler: Handler | null = null
  private mostLength: number | null = null
  private pages: Pages | null = null
  private readonly goal = new Goal()

  // ---------------------------------------------------------------- entries

  get data(): T[] {
    return this.entries as T[]
  }

  set data(data: readonly T[] | null | undefined) {
    this.entries = data ?? []
    if (this.chosen >= this.entries.length) {
      this.chosen = NONE
    }
    this.renew()
    this.fitLength()
  }

  protected override get entryCount(): number {
    return this.entries.length
  }

  /** every cell draws its entry again */
  updateAll(): void {
    this.renew()
  }

  getItemByListId(listId: number): Node | null {
    return this.live.at(listId)?.node ?? null
  }

  /** false: every entry has a cell */
  get isVirtul(): boolean {
    return this.virtual
  }

  set isVirtul(isVirtual: boolean) {
    this.virtual = isVirtual
  }

  // ---------------------------------------------------------------- cells

  protected override newCell(node: Node): XListCell {
    const item = node.getComponent(XListItem)
    const cell = { node, item, index: NONE, kind: null }
    if (item !== null) {
      item.list = this as XList
      item._initHandler = this._initHandler
    }
    return cell
  }

  protected override drawCell(cell: XListCell, isBack: boolean): void {
    const { node, item, index } = cell
    this.settle(cell)
    const data = this.entries[index] as T
    if (item === null) {
      // a template without a cell class is drawn by the handler alone
      if (isBack) {
        this._initHandler?.runWith(node)
      }
      this._renderHandler?.runWith([node, index, data])
    } else {
      item.drawing = cell.drawing
      item.listId = index
      item._renderHandler = this._renderHandler
      item._registerEvent()
      item.data = data
      item.selected = index === this.chosen
    }
    this._afterRender?.runWith([node, data, index])
  }

  override restCell(cell: XListCell): void {
    cell.item?.putPoolFunc()
    super.restCell(cell)
  }

  /** false: all cells may play again how they come in */
  setItemsPlayedShowAnim(played: boolean): void {
    for (const { item } of [...this.live.used, ...this.live.resting]) {
      item?.setPlayedItemShowAnim(played)
    }
  }

  /** the cells on the screen, by list id */
  get displayData(): { id: number; item: Node }[] {
    return this.live.used.map(({ index, node }) => ({ id: index, item: node }))
  }

  /** the cell's size follows its content */
  _onItemAdaptive(node: Node): void {
    const cell = this.live.used.find((one) => one.node === node)
    if (cell !== undefined) {
      this.resized(cell)
      this._customSize[cell.index] = this.horizontal ? node.width : node.height
    }
  }

  /** takes a cell off the screen; its entry stays until the screen gives other data */
  _delSingleItem(node: Node): void {
    const cell = this.live.used.find((one) => one.node === node)
    if (cell !== undefined) {
      this.live.drop(cell)
      cell.drawing?.end()
      node.destroy()
    }
  }

  // ---------------------------------------------------------------- handlers

  /** run with (cell node, list id, entry) when a cell has drawn its entry */
  setRenderHandler(handler: Callback | null): this {
    this._renderHandler = replaced(this._renderHandler, handler)
    this.drawMore(({ item, node, index }) => {
      if (item !== null) {
        item._renderHandler = this._renderHandler
      }
      if (item === null || item.isShow) {
        this._renderHandler?.runWith([node, index, this.entries[index]])
      }
    })
    return this
  }

  /** run with the cell node once, when a cell starts */
  setInitHandler(handler: Callback | null): this {
    this._initHandler = replaced(this._initHandler, handler)
    for (const { item, node } of this.live.used) {
      if (item === null || item.isShow) {
        this._initHandler?.runWith(node)
      } else {
        item._initHandler = this._initHandler
      }
    }
    return this
  }

  /** run with (cell node, list id, entry) when the selection changes; (null, -1, undefined) when it is cleared */
  setSelectHandler(handler: Callback | null): this {
    this._selectHandler = replaced(this._selectHandler, handler)
    return this.listenToTaps()
  }

  /** run with a click record when a cell is tapped */
  setClickListener(handler: Callback | null): this {
    this._clickListener = replaced(this._clickListener, handler)
    return this.listenToTaps()
  }

  addClickListener(handler: Callback | null): this {
    this._listClickListener = replaced(this._listClickListener, handler)
    return this.listenToTaps()
  }

  /** run with (cell node, entry, list id) after a cell was given an entry */
  setOnItemAfterRender(handler: Callback | null): this {
    this._afterRender = replaced(this._afterRender, handler)
    this.drawMore(({ node, index }) => this._afterRender?.runWith([node, this.entries[index], index]))
    return this
  }

  /** whether taps on cells mean something to the screen */
  get wantsTaps(): boolean {
    return this._selectHandler !== null || this._clickListener !== null || this._listClickListener !== null
  }

  private listenToTaps(): this {
    for (const { item } of this.live.used) {
      item?._registerEvent()
    }
    return this
  }

  // ---------------------------------------------------------------- selection

  get selectedId(): number {
    return this.chosen
  }

  set selectedId(listId: number | null | undefined) {
    const next = listId ?? NONE
    const before = this.chosen
    if (next === before && !this.repeatEventSingle) {
      return
    }
    this.chosen = next
    if (next !== before) {
      this.mark(before, false)
    }
    this.mark(next, true)
    freely(() => this._selectHandler?.runWith([this.getItemByListId(next), next, this.entries[next]]))
  }

  get selectedItem(): T | undefined {
    return this.entries[this.chosen]
  }

  private mark(listId: number, isSelected: boolean): void {
    const item = this.live.at(listId)?.item
    if (item) {
      item.selected = isSelected
    }
  }

  /** as a tap on the cell does */
  pick(listId: number): void {
    this.selectedId = listId
    const record: ClickRecord<T> = {
      vIndex: this.live.used.findIndex((cell) => cell.index === listId),
      index: listId,
      itemData: this.entries[listId] as T,
      itemNode: this.getItemByListId(listId),
    }
    this._clickListener?.runWith(record)
    this._listClickListener?.runWith(record)
  }

  /** selects an entry, shows it and runs the click listener */
  setClickIndex(listId: number, _flag?: boolean): void {
    const openId = (this.entries[listId] as { openId?: number | string } | undefined)?.openId
    if (openId && !GameUtils.checkOpenLimit(openId, true)) {
      return
    }
    if (!this.isWhole(listId)) {
      this.scrollTo(listId)
    }
    this.pick(listId)
  }

  // ---------------------------------------------------------------- scrolling

  /** brings an entry to the beginning of the view, as far as the list goes, also before the list is laid out */
  scrollTo(listId: number, seconds = 0): void {
    this.moveTo(() => this.startOf(Math.max(0, Math.min(listId, this.entries.length - 1))), seconds)
  }

  scrollToBottom(seconds = 0): void {
    this.moveTo(() => this.longest, seconds)
  }

  private startOf(index: number): number {
    const { places, uneven, run, grid, padding } = this
    places.place(index)
    const middle = Math.abs(grid.isSideways ? places.at.x : places.at.y)
    const size = uneven ? run.sizeOf(index) : grid.isSideways ? grid.cellWidth : grid.cellHeight
    return Math.max(0, middle - size / 2 - padding[grid.isSideways ? 3 : 0])
  }

  private moveTo(goal: () => number, seconds: number): void {
    this.goal.drop()
    this.scrollView.scrollTo(this.offsetFor(goal()), seconds)
    this.goal.set(goal)
  }

  protected override placeContent(distance: number): void {
    const { scrollView, goal } = this
    goal.stir()
    if (goal.now === null || !scrollView.isScrolling) {
      super.placeContent(goal.now ?? distance)
    } else {
      super.placeContent(distance)
      scrollView.redirect(this.offsetFor(goal.now))
    }
  }

  getScrollNowVal(): Vec2 {
    return this.scrollView.offset
  }

  /** back to where `getScrollNowVal` found the list */
  setContentPosition(offset: Partial<Vec2>): void {
    this.moveTo(() => offset[this.grid.isSideways ? 'x' : 'y'] ?? this.distance, 0)
  }

  getScrollMaxVal(): Vec2 {
    return this.scrollView.maxOffset
  }

  setScollHandler(handler: Callback | null): this {
    this._scrollHandler = replaced(this._scrollHandler, handler)
    return this
  }

  setScollEndHandler(handler: Callback | null): this {
    this._scrollEndHandler = replaced(this._scrollEndHandler, handler)
    return this
  }

  /** whether the list goes on for a while when it is let go */
  setScrollAttenuated(goesOn: boolean): this {
    this.scrollView.inertia = goesOn
    return this
  }

  protected override onScrolling(): void {
    super.onScrolling()
    if (this.scrollView.moved) {
      this.goal.drop()
    }
    this._scrollHandler?.runWith(this.scrollView)
  }

  protected onScrollEnd(): void {
    const { scrollView, goal } = this
    if (scrollView.isHeld) {
      goal.drop()
    } else if (goal.now !== null) {
      scrollView.scrollTo(this.offsetFor(goal.now))
      goal.stir()
    }
    this.pages?.settle()
    this._scrollEndHandler?.runWith(this.scrollView)
  }

  override onEnable(): void {
    this.goal.stir()
    super.onEnable()
    this.node.on('scroll-ended', this.onScrollEnd, this)
    if (this.paged) {
      this.pages ??= new Pages(
        this.scrollView,
        () => this.grid.isSideways,
        () => this.pageLength,
      )
    }
  }

  override onDisable(): void {
    super.onDisable()
    this.node.off('scroll-ended', this.onScrollEnd, this)
  }

  /** as many whole cells as the view has room for */
  private get pageLength(): number {
    const { isSideways, cellWidth, cellHeight, gapX, gapY } = this.grid
    const cell = Math.max(1, isSideways ? cellWidth + gapX : cellHeight + gapY)
    return cell * Math.max(1, Math.floor((this.viewLength + (isSideways ? gapX : gapY)) / cell))
  }

  get curPageNum(): number {
    return this.pages?.current ?? 0
  }

  skipPage(page: number, seconds = 0): void {
    this.pages?.go(page, seconds)
  }

  // ---------------------------------------------------------------- length

  /** the length that all entries need */
  get listH(): number {
    this.prepare()
    return this.grid.isSideways ? this.places.width : this.places.height
  }

  get _allItemSize(): number {
    return this.listH
  }

  /** the list is as long as its entries need, and scrolls beyond `size`; with `false` it never scrolls */
  setScrollMaxSize(size: number, canScroll = true): this {
    this.mostLength = size
    this.fitLength()
    this.unTouch = !canScroll
    return this
  }

  /** undefined: it stays as long as the screen has made it */
  private get fittingLength(): number | undefined {
    const most = this.mostLength ?? this.most
    const isMarked = this.mostLength === null && this.entries.length === 0 && this.empty !== null
    return most === undefined || isMarked ? most : Math.min(this.listH, most)
  }

  private fitLength(): void {
    const length = this.fittingLength
    if (length !== undefined) {
      this.setLength(length)
    }
  }

  /** how long uneven cells are is known only when they have been drawn */
  override lateUpdate(dt?: number): void {
    super.lateUpdate(dt)
    const { uneven, node } = this
    const length = uneven ? this.fittingLength : undefined
    if (length !== undefined && Math.abs((this.grid.isSideways ? node.width : node.height) - length) > 0.5) {
      this.setLength(length)
    }
    if (!this.scrollView.isScrolling && this.goal.isReached()) {
      this.node.emit('scrolling', this.scrollView)
    }
  }

  // ---------------------------------------------------------------- layout values that other widgets read

  get _leftGap(): number {
    return this.padding[3]
  }

  get _topGap(): number {
    return this.padding[0]
  }

  get _columnGap(): number {
    return this.gap[0]
  }

  get _lineGap(): number {
    return this.gap[1]
  }
}

register('XList', XList as new () => XList)
