/*
 * Lets entries of one list look different, keeps the selection and passes on scroll requests. The
 * selector picks the template of an entry, which is put in a shell once, stored by its uuid and
 * then serves as the prefab of cells. Taps arrive as ITEM_DO_SELECTED on the model manager; the
 * setters store the result and send SELECT_CHANGED back to the cells. Scroll requests wait in a
 * queue that lateUpdate empties after the base class has done its part.
 */
import { Handler } from '../../../app/Handler'
import { Layout, Node, register } from '../../../engine'
import { ComeView } from '../ComView'
import { ComHolder } from './ComHolder'
import { ComHolderShell } from './ComHolderShell'
import { AdapterEnum, type SelectType, type TouchMode } from './enums'
import { FramesManger } from './FramesManger'
import type { Element } from './kit/Model'
import { ScrollAdapter } from './kit/ScrollAdapter'
import type { ScrollAlign } from './kit/ScrollManager'

const { Event_Type, Select_Type, Item_Select_Type } = AdapterEnum
const NONE = -1

// biome-ignore lint/suspicious/noExplicitAny: callbacks know what they are given
type Callback = (...args: any[]) => unknown
export type HolderHandlers = { [name in 'init' | 'render' | 'clear' | 'select']?: Handler }

/** A list whose entries use several templates, in lines or side by side. */
// biome-ignore lint/suspicious/noExplicitAny: each list has entries of its own
export class ComScrollAdapter<T = any> extends ScrollAdapter {
  static override readonly saved: readonly string[] = [
    'templets',
    'selectedType',
    'selectedIndex',
    'selectedIndexes',
    'frameByFrameRenderNum',
  ]
  readonly framesManager = new FramesManger()
  templets: Node[] = []
  holderHanders: HolderHandlers = {}
  private readonly shells = new Map<string, Node>()
  /** templates that are as wide as the list, and the width that they have now */
  private readonly stretched = new Set<Node>()
  private fittedTo = 0
  private selector: Handler | null = null
  private initer: Handler | null = null
  private _selectedType: SelectType = Select_Type.NONE
  private _selectedIndex = NONE
  private _selectedIndexes: readonly number[] = []

  // ---------------------------------------------------------------- life

  override onLoad(): void {
    this.framesManager.internal_create(this)
    this.framesManager.internal_init()
    super.onLoad()
    this.modelManager.on(Event_Type.ITEM_DO_SELECTED, this.onItemSelected, this)
    // templates are copied, never shown
    for (const template of this.templets) {
      template.removeFromParent()
    }
  }

  override lateUpdate(dt: number): void {
    super.lateUpdate(dt)
    this.framesManager.internal_lateUpdate()
  }

  override onDestroy(): void {
    super.onDestroy()
    // The templates were taken out of the tree, so the list's own node doesn't take them along.
    // The shells also cover templates that the selector gave as nodes and that templets doesn't
    // hold.
    for (const node of [...this.shells.values(), ...this.templets]) {
      node.destroy()
    }
  }

  /** how many cells a frame begin with the later stages of their drawing */
  get frameByFrameRenderNum(): number {
    return this.framesManager.frameByFrameRenderNum
  }

  set frameByFrameRenderNum(count: number) {
    this.framesManager.frameByFrameRenderNum = count
  }

  // ---------------------------------------------------------------- how entries are shown

  /** gets (entry, ...templates); gives the index of a template, or the template */
  setTempletSelector(target: unknown, callback: Callback): this {
    this.selector = Handler.create(target, callback)
    return this.rebuild()
  }

  /** gets (entry, element); gives how the entry lies, such as { wrapBeforeMode: WrapMode.Auto } */
  setElementIniter(target: unknown, callback: Callback): this {
    this.initer = Handler.create(target, callback)
    return this.rebuild()
  }

  /** init (item), render (item, stage), clear (item), select (item) */
  setHolderHandlers(handlers: HolderHandlers): this {
    this.holderHanders = handlers
    return this.rebuild()
  }

  private rebuild(): this {
    // Elements hold a copy of the handlers, so the entries go out and in again to get the new
    // ones. The selection fields stay as they are, unlike in replaceAll.
    const { sources } = this.modelManager
    if (sources.length > 0) {
      this.modelManager.clear()
      this.modelManager.insert(sources)
    }
    return this
  }

  override getView(): ComeView {
    return new ComeView()
  }

  override getHolder(node: Node, code: string): ComHolder {
    return new ComHolder(node, code, this)
  }

  /** the template in its shell, which all its cells are copies of */
  override getPrefab(data: T): Node | null {
    // Without a selector, or when it gives null or undefined, the first template is used. An index
    // outside templets leads to null.
    const chosen = this.selector?.runWith([data, ...this.templets]) ?? 0
    const template = chosen instanceof Node ? chosen : this.templets[Number(chosen)]
    return template === undefined ? null : (this.shells.get(template.uuid) ?? this.newShell(template))
  }

  private newShell(template: Node): Node {
    const shell = new Node('ComHolderShell')
    template.removeFromParent()
    template.active = true
    this.fitTemplate(template)
    shell.addChild(template)
    // Called directly, as the shell has no parent yet. It also adds a ComHolderItem to a template
    // without one, before the shell is handed out as a prefab.
    shell.addComponent(ComHolderShell).onSizeChanged()
    this.shells.set(template.uuid, shell)
    return shell
  }

  /** without a width of its own a row is as wide as the list, and as high as it needs */
  private fitTemplate(template: Node): void {
    const rules = template.getComponent(Layout)
    if (rules !== null) {
      rules.hug = undefined
      rules.overflows = true
      // A width that the rules already have is kept. stretch fills that field, so the test must
      // come first.
      if (this.isVertical && rules.width === undefined) {
        this.stretched.add(template)
        this.fittedTo = this.crossRoom
        stretch(template, this.crossRoom)
      }
    }
  }

  /** the list has another width now */
  private refit(): void {
    const { crossRoom, modelManager } = this
    // Nothing happens while the width is the same, so layOut can call this each time.
    if (this.fittedTo !== crossRoom && this.stretched.size > 0) {
      this.fittedTo = crossRoom
      for (const template of this.stretched) {
        const shell = this.shells.get(template.uuid) as Node
        stretch(template, crossRoom)
        shell.getComponent(ComHolderShell)?.onSizeChanged()
        modelManager.setWidth(shell.uuid, shell.width)
        for (const { node, code } of this.viewManager.live.used) {
          if (code === shell.uuid) {
            // Cells in use are copies and don't follow the template; code tells which shell they
            // belong to.
            stretch(node.children[0] as Node, crossRoom)
          }
        }
      }
    }
  }

  protected override layOut(): void {
    // Comes before the base class, which is to lay out with the new widths.
    this.refit()
    super.layOut()
  }

  override initElement(element: Element, data: T): void {
    Object.assign(element, this.initer?.runWith([data, element]))
    // Set after the values of the initer, so a handlers field among them is replaced. It is a
    // copy, so handlers swapped in holderHanders later don't reach this element.
    element.handlers = { ...this.holderHanders }
  }

  // ---------------------------------------------------------------- entries

  get sources(): T[] {
    return this.modelManager.sources
  }

  set sources(entries: readonly T[]) {
    this.replaceAll(entries)
  }

  /** also clears the selection */
  replaceAll(entries: readonly T[] | null | undefined): void {
    // The fields are set directly, so no SELECT_CHANGED is sent from here while the old entries
    // are still in place.
    this._selectedIndex = NONE
    this._selectedIndexes = []
    this.modelManager.replaceAll(entries)
  }

  /** Replaces the entries without scrolling. */
  replaceInPlace(entries: readonly T[]): void {
    // Read before the entries are replaced, and used at the end of the frame with a duration of 0.
    const { position } = this.scrollManager
    this.replaceAll(entries)
    this.later(this.scrollManager.scrollToPosition, 0, position)
  }

  updateAll(): void {
    this.modelManager.update()
  }

  getItemAt(index: number): T | undefined {
    return this.modelManager.get(index)?.data
  }

  /** with true the cell draws all its stages at once */
  updateItemAt(index: number, all?: unknown): void {
    this.modelManager.get(index)?.update(all)
  }

  replaceItemAt(index: number, data: T): void {
    this.modelManager.replaceAt(index, data)
  }

  insertItemsAt(items: readonly T[] | T, index?: number): void {
    this.modelManager.insert(items, index)
  }

  removeItems(index: number, count = 1): void {
    this.modelManager.remove(index, count)
  }

  removeAll(): void {
    this.modelManager.clear()
  }

  // ---------------------------------------------------------------- selection

  get selectedType(): SelectType {
    return this._selectedType
  }

  set selectedType(type: SelectType) {
    this._selectedType = type ?? Select_Type.NONE
    // Sent for each type, so an index that was stored under another type can show now.
    this.modelManager.emit(Event_Type.SELECT_CHANGED)
  }

  get selectedIndex(): number {
    return this._selectedIndex
  }

  set selectedIndex(index: number) {
    this._selectedIndex = index ?? NONE
    // Under the other types the index is stored without an event.
    if (this._selectedType === Select_Type.SINGLE) {
      this.modelManager.emit(Event_Type.SELECT_CHANGED)
    }
  }

  get selectedIndexes(): readonly number[] {
    return this._selectedIndexes
  }

  set selectedIndexes(indexes: readonly number[]) {
    // [3, 1, 3] becomes [3, 1]. It is a new array, so later changes to the caller's array don't
    // count.
    this._selectedIndexes = [...new Set(indexes)]
    if (this._selectedType === Select_Type.MULTIPLE) {
      this.modelManager.emit(Event_Type.SELECT_CHANGED)
    }
  }

  private onItemSelected({ index, selected: before, selectedType }: ComHolder): void {
    if (selectedType === Item_Select_Type.UNREPEATABLE && before) {
      return
    }
    // before is the state prior to the tap. A selected REVERSIBLE item at index 4 gives false
    // here, and in a SINGLE list the selected index then becomes -1.
    const selected = selectedType === Item_Select_Type.REVERSIBLE ? !before : selectedType !== Item_Select_Type.NONE
    if (this._selectedType === Select_Type.SINGLE) {
      if (selected || index === this._selectedIndex) {
        this.selectedIndex = selected ? index : NONE
      }
    } else if (this._selectedType === Select_Type.MULTIPLE) {
      // The tapped index is taken out first and put at the end if selected: with [2, 5], a tap on
      // 7 gives [2, 5, 7], and a REVERSIBLE tap on 5 gives [2].
      const others = this._selectedIndexes.filter((one) => one !== index)
      this.selectedIndexes = selected ? [...others, index] : others
    }
  }

  // ---------------------------------------------------------------- scrolling, at the end of the frame

  private later(method: Callback, ...args: unknown[]): this {
    // The scroll manager goes along as the target, because the method is passed without its
    // object.
    this.framesManager.internal_push_handlers(this.scrollManager, method, args)
    return this
  }

  stopScroll(): void {
    // Acts at once; scroll requests that are already queued still run.
    this.scrollManager.stopScroll()
  }

  scrollToModelIndex(seconds: number, index: number, align?: ScrollAlign): this {
    return this.later(this.scrollManager.scrollToModelIndex, seconds, index, align)
  }

  scrollToGroupIndex(seconds: number, index: number, align?: ScrollAlign): this {
    return this.later(this.scrollManager.scrollToGroupIndex, seconds, index, align)
  }

  scrollToHeader(seconds = 0): this {
    return this.later(this.scrollManager.scrollToHeader, seconds)
  }

  scrollToFooter(seconds = 0): this {
    return this.later(this.scrollManager.scrollToFooter, seconds)
  }

  scrollToPercentage(seconds: number, share: number): this {
    return this.later(this.scrollManager.scrollToPercentage, seconds, share)
  }

  get touchMode(): TouchMode {
    return this.scrollManager.touchMode
  }

  set touchMode(mode: TouchMode) {
    this.scrollManager.touchMode = mode
  }
}

function stretch(row: Node, width: number): void {
  const rules = row.getComponent(Layout)
  if (rules !== null) {
    rules.width = width
  }
  // Set on the node as well, so a shell that measures it right afterwards finds the new width.
  row.width = width
}

register('ComScrollAdapter', ComScrollAdapter as new () => ComScrollAdapter)
