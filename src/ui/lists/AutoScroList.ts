/*
 * Builds a column of cells from a collection, one clone of a template per entry, and reports taps
 * on them. Loading settles the view, content and template nodes first, since a rebuild clones the
 * template into the content. A new collection, or a change event from the current one, ends in
 * `updateItemList`, which destroys the old cells and makes new ones. Taps take two ways: a cell's
 * button runs `backHandler`, while a touch that ends on the content runs the click-list handler or
 * the unhit one.
 */
import type { Handler } from '../../app/Handler'
import { ArrayCollection, CollectionEvent } from '../../app/utils/ArrayCollection'
import {
  FlowLayout,
  instantiate,
  Mask,
  Node,
  type Prefab,
  register,
  ScrollView,
  type TouchEvent,
  TouchEventName,
  Widget,
} from '../../engine'
import { BaseViewComp } from '../views/BaseViewComp'
import { BaseButton } from '../widgets/BaseButton'
import { type Callback, type ClickRecord, replaced } from './core/handlers'
import { ScroOccCulling } from './ScroOccCulling'
import { UiListItem } from './UiListItem'

const APPEARS_AFTER = 0.3

/** A plain list: one cell for every entry, each as high as it needs. */
// biome-ignore lint/suspicious/noExplicitAny: each list has entries of its own
export class AutoScroList<T = any> extends BaseViewComp {
  static override readonly saved: readonly string[] = ['itemRendererPrefab', 'itemRendererNode', 'rePrefabItemnode']
  itemRendererPrefab: Prefab | null = null
  /** wins over the prefab */
  itemRendererNode: Node | null = null
  /** the cell that lies in the content is the template itself */
  rePrefabItemnode = false

  /**
   * A cell's position equals its entry's index, because a rebuild empties this array and pushes in
   * source order; taps and selection rely on that.
   */
  readonly itemList: Node[] = []
  private _dataProvider: ArrayCollection<T> | null = null
  private backHandler: Handler | null = null
  private clickListHandler: Handler | null = null
  private clickUnHitListHandler: Handler | null = null
  private afterRenderHandler: Handler | null = null
  private _selectedIndex: number | null = null
  private _viewNode!: Node
  private _content!: Node
  private template!: Node

  /** Fills the list of a node. @public */
  static setScroList<T>(target: Node | AutoScroList | null, data: readonly T[]): AutoScroList | null {
    const list = target instanceof Node ? target.getComponent(AutoScroList) : target
    // An existing collection is kept and refilled with a copy of the entries; otherwise a new one
    // goes through the setter, which builds its cells later.
    if (list?.dataProvider) {
      list.dataProvider.replaceAll([...data])
    } else if (list?.isValid) {
      list.dataProvider = new ArrayCollection(data)
    }
    return list
  }

  // ---------------------------------------------------------------- nodes

  override onLoad(): void {
    super.onLoad()
    this.initAllNode()
    this.updateView()
  }

  private initAllNode(): void {
    const { node } = this
    this._viewNode = node.getChild('view') ?? this.newView()
    const scroller = node.getComponent(ScrollView)
    this._content = scroller?.content ?? this._viewNode.children[0] ?? new Node('content')
    if (this._content.rules === null) {
      this._content.setSize(this._content.width || this._viewNode.width, this._content.height)
      Object.assign(this._content.addComponent(FlowLayout), { type: 'column', resize: 'container' })
    }
    if (this._content.parent !== this._viewNode) {
      this._viewNode.addChild(this._content)
    }
    // Must come before the content is emptied below, since the template may be its first child.
    // That child is then only detached, not destroyed, so it can still be cloned.
    this.template = this.newTemplate()
    const culling = node.getComponent(ScroOccCulling) ?? node.addComponent(ScroOccCulling)
    culling.culling ??= this._viewNode
    culling.content ??= this._content
    if (this.rePrefabItemnode) {
      this._content.removeAllChildren()
    }
  }

  private newView(): Node {
    const view = this.node.addChild(new Node('view').setSize(this.node.width, this.node.height))
    view.addComponent(Mask)
    Object.assign(view.addComponent(Widget), { left: 0, right: 0, top: 0, bottom: 0 })
    return view
  }

  /**
   * A given node wins, then the prefab, then the content's first child, then a blank node of 100
   * by 100. The first child is cloned unless `rePrefabItemnode` is set, because a rebuild destroys
   * whatever lies in the content.
   */
  private newTemplate(): Node {
    const first = this._content.children[0]
    if (this.itemRendererNode !== null) {
      return this.itemRendererNode
    }
    if (this.itemRendererPrefab !== null) {
      return instantiate(this.itemRendererPrefab)
    }
    if (first !== undefined) {
      return this.rePrefabItemnode ? first : first.clone()
    }
    return new Node('ListItem').setSize(100, 100)
  }

  override onEnable(): void {
    if (!this._content.has(TouchEventName.End, this.onViewClick, this)) {
      this._content.on(TouchEventName.End, this.onViewClick, this)
    }
  }

  override onDisable(): void {
    this._content.off(TouchEventName.End, this.onViewClick, this)
  }

  // ---------------------------------------------------------------- entries

  get dataProvider(): ArrayCollection<T> | null {
    return this._dataProvider
  }

  /**
   * The list owns its collection and destroys the old one here. Building is left to the scheduler,
   * so listeners set right after the data are still in time for the new cells.
   */
  set dataProvider(collection: ArrayCollection<T> | null) {
    this._dataProvider?.destroy()
    this._dataProvider = collection
    this.scheduleOnce(() => this.updateDataList(collection))
  }

  private updateDataList(collection: ArrayCollection<T> | null): void {
    // If A and then B are assigned before the scheduler runs, the call for A finds B in place and
    // does nothing, so only B is listened to and drawn.
    if (collection === this._dataProvider) {
      collection?.addEventListenerAll(this.onCollectionChange, this)
      this.updateItemList()
    }
  }

  private onCollectionChange(type: string): void {
    if (type === CollectionEvent.CollectionEvent_UPDATE || type === CollectionEvent.CollectionEvent_REPLACE) {
      this.updateItemList()
    } else {
      this.changedChild()
    }
  }

  private changedChild(): void {
    this.updateItemList()
  }

  updateView(): void {
    this.updateItemList()
  }

  private updateItemList(): void {
    const { _dataProvider: entries, _content: content } = this
    // Without a collection the cells already shown stay as they are.
    if (entries === null) {
      return
    }
    for (const cell of this.itemList) {
      cell.destroy()
    }
    this.itemList.length = 0
    // Also clears children that `itemList` doesn't know, such as the placeholder from which the
    // template was cloned.
    content.destroyAllChildren()
    entries.source.forEach((entry, i) => {
      this.addCell(entry, i)
    })
    // The new cells stay invisible for 0.3 seconds; another rebuild within that time starts the
    // wait afresh.
    content.opacity = 0
    this.unschedule(this.appear)
    this.scheduleOnce(this.appear, APPEARS_AFTER)
  }

  /**
   * Kept as a field so that `unschedule` is given the very function that was scheduled.
   */
  private readonly appear = (): void => {
    this._content.opacity = 255
  }

  private addCell(entry: T, index: number): void {
    const cell = this.template.clone()
    const item = cell.getComponent(UiListItem)
    cell.active = true
    this.getItemButton(cell)?.onClick.on('click', () => this.clickItem(index), cell)
    this.itemList.push(cell)
    if (item !== null) {
      item.index = index
      item.data = entry
    }
    this._content.addChild(cell)
    this.afterRenderHandler?.runWith([cell, entry, index])
  }

  // ---------------------------------------------------------------- taps

  private getItemButton(cell: Node): BaseButton | null {
    // A cell without a button gets one only if `backHandler` is set when the cell is built. A
    // click listener set later reaches such cells after the next rebuild.
    const button = cell.getComponent(BaseButton)
    return button ?? (this.backHandler === null ? null : cell.addComponent(BaseButton).clearBtnAnim())
  }

  private record(index: number): Omit<ClickRecord<T | undefined>, 'vIndex'> {
    return { index, itemData: this._dataProvider?.getItemAt(index), itemNode: this.itemList[index] ?? null }
  }

  private clickItem(index: number, clickList = false): void {
    if (index !== this._selectedIndex) {
      this.changeItemSelected(index)
    }
    this.itemList[index]?.getComponent(UiListItem)?.selectChange()
    this.backHandler?.runWith(this.record(index))
    if (clickList) {
      this.clickListHandler?.runWith(this.record(index))
    }
  }

  /**
   * With 2 selected and 5 tapped, cell 2 is unmarked, cell 5 marked and 5 stored. A null index, a
   * missing cell or an item without a `selected` property is passed over.
   */
  private changeItemSelected(index: number): void {
    const mark = (at: number | null, selected: boolean) => {
      const cell = at === null ? undefined : this.itemList[at]?.getComponent(UiListItem)
      if (cell && 'selected' in cell) {
        cell.selected = selected
      }
    }
    mark(this._selectedIndex, false)
    mark(index, true)
    this._selectedIndex = index
  }

  private onViewClick({ x, y }: TouchEvent): void {
    // A touch outside all active cells gives -1, for which there is no cell, so it counts as
    // unhit; so does a hit on a cell without a `UiListItem`. The selected index isn't touched
    // here.
    const index = this.itemList.findIndex((cell) => cell.active && cell.hit(x, y))
    const item = this.itemList[index]?.getComponent(UiListItem)
    if (item) {
      item.selectChange()
      this.clickListHandler?.runWith(this.record(index))
    } else {
      this.clickUnHitListHandler?.run()
    }
  }

  setClickListener(handler: Callback | null): this {
    this.backHandler = replaced(this.backHandler, handler)
    return this
  }

  addClickListener(handler: Callback | null, unhit?: Callback | null): this {
    this.clickListHandler = replaced(this.clickListHandler, handler)
    // Leaving out `unhit`, or passing null, keeps the earlier unhit handler.
    if (unhit) {
      this.clickUnHitListHandler = replaced(this.clickUnHitListHandler, unhit)
    }
    return this
  }

  setOnItemAfterRender(handler: Callback | null): this {
    this.afterRenderHandler = replaced(this.afterRenderHandler, handler)
    return this
  }

  override onDestroy(): void {
    super.onDestroy()
    // An `itemRendererNode` serves as the template itself, so it is destroyed along with the list.
    this.template.destroy()
    this._dataProvider?.destroy()
    for (const handler of [this.backHandler, this.clickListHandler, this.clickUnHitListHandler]) {
      handler?.recover()
    }
  }
}

register('AutoScroList', AutoScroList as new () => AutoScroList)
