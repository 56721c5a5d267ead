import type { Handler } from '../../../app/Handler'
import type { Reader } from '../../../app/reads'
import { ArrayCollection, CollectionEvent } from '../../../app/utils/ArrayCollection'
import { instantiate, type Node, type Prefab, type Vec2 } from '../../../engine'
import { UiListItem } from '../UiListItem'
import { ArrangedList } from './ArrangedList'
import type { ListCell } from './CellList'
import { type Callback, replaced } from './handlers'

const SPARE_LINES = 3

/** A cell that exists, in the chain of its neighbours. */
export class ScrollListEntry implements ListCell {
  index = -1
  readonly kind = null
  drawing?: Reader
  w = 0
  h = 0
  addW = 0
  addH = 0

  constructor(
    private readonly list: CollectionList,
    readonly node: Node,
    readonly component: UiListItem | null,
  ) {}

  get item(): Node {
    return this.node
  }

  get next(): ScrollListEntry | undefined {
    return this.list.live.at(this.index + 1)
  }

  get previous(): ScrollListEntry | undefined {
    return this.list.live.at(this.index - 1)
  }
}

/** A list that shows an `ArrayCollection` and follows its changes. */
// biome-ignore lint/suspicious/noExplicitAny: each list has entries of its own
export abstract class CollectionList<T = any> extends ArrangedList<ScrollListEntry> {
  static override readonly saved: readonly string[] = ['funString', 'itemRendererNode', 'itemRendererPrefab']
  /** a method of the cell's components that is called with (entry, index) whenever the cell is drawn */
  funString = ''
  itemRendererPrefab: Prefab | null = null
  afterRenderHandler: Handler | null = null
  _completeHandler: Handler | null = null

  protected _initCom = false
  protected collection: ArrayCollection<T> | null = null
  private rendererNode: Node | null = null

  protected override spareLines = SPARE_LINES
  protected override edge = 0

  /** taps on the cell are for the list */
  protected abstract listenTo(entry: ScrollListEntry): void
  /** tells the cell whether it is selected */
  protected abstract markCell(entry: ScrollListEntry): void

  // ---------------------------------------------------------------- entries

  get dataProvider(): ArrayCollection<T> | null {
    return this.collection
  }

  set dataProvider(collection: ArrayCollection<T> | null) {
    this.updateDataList(collection)
  }

  /** Replaces all entries. */
  setListData(data: readonly T[]): this {
    if (this.collection) {
      this.collection.replaceAll([...data])
    } else {
      this.dataProvider = new ArrayCollection(data)
    }
    return this
  }

  protected updateDataList(collection: ArrayCollection<T> | null): void {
    this.collection?.destroy()
    this.collection = collection
    collection?.addEventListenerAll(this.onCollectionChange, this)
    this.changedChild()
    this._initCom = true
  }

  protected override get entryCount(): number {
    return this.collection?.length ?? 0
  }

  get childLength(): number {
    return this.entryCount
  }

  protected onCollectionChange(type: string, args: unknown[]): void {
    const [index] = args as [number]
    if (type === CollectionEvent.CollectionEvent_UPDATE || type === CollectionEvent.CollectionEvent_REPLACE) {
      const entry = this.live.at(index)
      if (entry !== undefined) {
        this.fillCell(entry, false)
      }
      return
    }
    this.changedChild()
  }

  /** lays the list out again for its entries of now */
  protected changedChild(): void {
    this.renew()
    this.scheduleComplete()
  }

  private scheduleComplete(): void {
    if (this._completeHandler !== null) {
      this.unschedule(this.complete)
      this.scheduleOnce(this.complete)
    }
  }

  private readonly complete = (): void => {
    this._completeHandler?.run()
  }

  // ---------------------------------------------------------------- template and places

  get itemRendererNode(): Node | null {
    return this.rendererNode
  }

  set itemRendererNode(node: Node | null) {
    this.rendererNode = node
    if (node !== null && this.template !== null) {
      this.replaceTemplate(node.clone())
    }
  }

  protected override takeTemplate(): void {
    super.takeTemplate()
    if (this.rendererNode !== null) {
      this.replaceTemplate(this.rendererNode.clone())
    } else if (this.itemRendererPrefab !== null) {
      this.replaceTemplate(instantiate(this.itemRendererPrefab))
    }
  }

  private replaceTemplate(template: Node): void {
    this.destroyCells()
    this.template?.destroy()
    template.active = true
    this.useTemplate(template)
  }

  /** lays the list out again, for its size and settings of now */
  updateView(): void {
    this.prepare()
    this.followRules()
    this.layAgain()
    this.scheduleComplete()
  }

  /** the cell's middle in the content */
  getItemPos(index: number): Vec2 {
    this.prepare()
    const { places } = this
    places.place(index)
    return { ...places.at }
  }

  // ---------------------------------------------------------------- cells

  protected override newCell(node: Node): ScrollListEntry {
    return new ScrollListEntry(this as CollectionList, node, node.getComponent(UiListItem))
  }

  protected override drawCell(entry: ScrollListEntry): void {
    this.settle(entry)
    this.listenTo(entry)
    const { node, index, component } = entry
    const item = this.collection?.getItemAt(index)
    if (component !== null) {
      component.drawing = entry.drawing
      component.index = index
      component.data = item
      this.markCell(entry)
    }
    this._callFunString(node, this.funString, item, index)
    this.afterRenderHandler?.runWith([node, item, index])
  }

  protected _callFunString(node: Node, name: string, item: unknown, index: number): void {
    if (name === '') {
      return
    }
    for (const component of node.components) {
      const method = (component as unknown as Record<string, unknown>)[name]
      if (typeof method === 'function') {
        method.call(component, item, index)
        return
      }
    }
  }

  get itemList(): readonly ScrollListEntry[] {
    return this.live.used
  }

  /** the cells with the lowest and the highest index @public */
  get beginItem(): ScrollListEntry | undefined {
    return this.live.at(this.live.first)
  }

  /** @public */
  get endedItem(): ScrollListEntry | undefined {
    return this.live.at(this.live.last)
  }

  getItemNodeByIndex(index: number): Node | null {
    return this.live.at(index)?.node ?? null
  }

  /** screens read from `active` whether an entry is on the screen */
  protected override cull(): void {
    for (const entry of this.live.used) {
      entry.node.active = this.isInside(entry)
    }
  }

  /** the cell with that node id has another size @public */
  itemSizeChange(uuid: string): void {
    const entry = this.live.used.find(({ node }) => node.uuid === uuid)
    if (entry !== undefined) {
      this.resized(entry)
    }
  }

  protected override resized(entry: ScrollListEntry): void {
    const { width, height } = entry.node
    entry.addW = width - (entry.w || width)
    entry.addH = height - (entry.h || height)
    entry.w = width
    entry.h = height
    super.resized(entry)
  }

  // ---------------------------------------------------------------- listeners

  /** run with (cell node, entry, index) after every drawing of a cell */
  setOnItemAfterRender(handler: Callback | null): this {
    this.afterRenderHandler = replaced(this.afterRenderHandler, handler)
    this.drawMore(({ node, index }) =>
      this.afterRenderHandler?.runWith([node, this.collection?.getItemAt(index), index]),
    )
    return this
  }

  /** run in the frame after the list was laid out, when its size is known */
  setCompleteHandler(handler: Callback | null): this {
    this._completeHandler = replaced(this._completeHandler, handler)
    if (this._initCom) {
      this.scheduleComplete()
    }
    return this
  }

  override onDestroy(): void {
    super.onDestroy()
    this.collection?.destroy()
    this.collection = null
  }
}
