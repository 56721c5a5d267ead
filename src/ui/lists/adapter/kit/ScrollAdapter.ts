/*
 * Joins five managers to one scroll view and turns entries into visible cells. onLoad prepares the
 * nodes and connects the model events. From then on a change of entries passes through onChange,
 * which stops cells from following the scroll, to layOut, which measures the lines, places the
 * content and refreshes the cells. Scrolling alone takes the shorter way through
 * viewManager.follow. The offset in `gone` outlasts a layout, so the list stays where it was as
 * far as its new length allows.
 */
import { Component, Layout, Node, NodeEvent, ScrollView } from '../../../../engine'
import type { Edges } from '../../core/places'
import { ModelManager } from '../ModelManager'
import { CenterManager } from './CenterManager'
import { Holder } from './Holder'
import { type Group, LayoutManager } from './LayoutManager'
import type { Element } from './Model'
import { type ScrollAlign, ScrollManager } from './ScrollManager'
import { View } from './View'
import { ViewManager } from './ViewManager'

/** A list of entries of several kinds, which lie in lines. Its node carries a scroll view with view and content. */
export abstract class ScrollAdapter extends Component {
  static override readonly order: number = -10000
  static override readonly saved: readonly string[] = ['gap', 'padding', 'centred']
  /** between cells: across, down */
  gap: readonly [number, number] = [0, 0]
  /**
   * Top, right, bottom, left: a vertical list starts after [0] and has [3] and [1] at its sides.
   */
  padding: Edges = [0, 0, 0, 0]
  /** comes to rest with a line in the middle */
  centred = false

  readonly modelManager = new ModelManager()
  readonly layoutManager = new LayoutManager()
  readonly scrollManager = new ScrollManager()
  readonly viewManager = new ViewManager()
  readonly centerManager = new CenterManager()
  scroller!: ScrollView
  isVertical = true
  private isStale = false
  /** entries have come or gone, and are laid out at the end of the frame */
  private isChanging = false
  /** how far the list had gone when it was last looked at */
  private gone = 0

  // ---------------------------------------------------------------- hooks

  getView(): View {
    return new View()
  }

  getHolder(node: Node, code: string): Holder {
    return new Holder(node, code, this)
  }

  /** the template for the cells of an entry */
  abstract getPrefab(data: unknown): Node | null
  /**
   * Hook: called once for a model, when ModelManager.get makes it.
   */
  initElement(_element: Element, _data: unknown): void {}

  // ---------------------------------------------------------------- sizes

  /** @public */
  get mainAxis(): 'x' | 'y' {
    return this.isVertical ? 'y' : 'x'
  }

  /** @public */
  get crossAxis(): 'x' | 'y' {
    return this.isVertical ? 'x' : 'y'
  }

  get mainAxisSize(): number {
    const { width, height } = this.scrollManager.view
    return this.isVertical ? height : width
  }

  get crossSize(): number {
    const { width, height } = this.scrollManager.view
    return this.isVertical ? width : height
  }

  get mainGap(): number {
    return this.gap[this.isVertical ? 1 : 0]
  }

  get crossGap(): number {
    return this.gap[this.isVertical ? 0 : 1]
  }

  get crossStart(): number {
    return this.padding[this.isVertical ? 3 : 0]
  }

  /** for cells, across the way of the list */
  get crossRoom(): number {
    return this.crossSize - this.crossStart - this.padding[this.isVertical ? 1 : 2]
  }

  /**
   * With a view of 500 and a line of 100 that starts at 1000, free is 400: 'center' gives 800 and
   * 'footer' 600. 'header' leaves the gap before the line visible, so a gap of 10 gives 990. The
   * result is not clamped; the first line with that gap gives -10.
   */
  positionOf(group: Group | undefined, align: ScrollAlign): number {
    if (group === undefined) {
      return 0
    }
    const free = this.mainAxisSize - group.size
    return group.start - (align === 'header' ? this.mainGap : align === 'center' ? free / 2 : free)
  }

  // ---------------------------------------------------------------- life

  override onLoad(): void {
    this.prepare()
    for (const manager of this.managers) {
      // Linked and initialised one by one, so during its onInit a manager can count only on those
      // before it in `managers` to have their adapter.
      manager.internal_create(this)
      manager.internal_init()
    }
    this.modelManager.on(ModelManager.Event.ON_CHANGE_BEFORE, this.onChange, this)
    this.modelManager.on(ModelManager.Event.ON_INSERT, this.layOut, this)
    this.modelManager.on(ModelManager.Event.ON_REMOVE, this.layOut, this)
    this.modelManager.on(ModelManager.Event.ON_CLEAR, this.layOut, this)
    this.modelManager.on(ModelManager.Event.ON_UPDATE, this.updateCells, this)
    this.scrollManager.setAxes()
  }

  private get managers() {
    return [this.modelManager, this.layoutManager, this.scrollManager, this.viewManager, this.centerManager]
  }

  private prepare(): void {
    this.scroller = this.node.getComponent(ScrollView) ?? this.node.addComponent(ScrollView)
    const view = this.scroller.view ?? this.node.getChild('view') ?? this.node
    const content = this.scroller.content ?? view.children[0] ?? view.addChild(new Node('content'))
    this.scroller.view = view
    this.scroller.content = content
    // Horizontal only if the scroll view scrolls that way alone; with both directions or neither
    // the list is vertical.
    this.isVertical = !this.scroller.horizontal || this.scroller.vertical
    // layOut sizes and places the content itself, so nothing else may arrange it.
    content.getComponent(Layout)?.destroy()
    content.rules = null
    content.placedBy = null
    // Anchored at the edge where the list begins, so the content grows away from it and that edge
    // stays put.
    content.setAnchor(this.isVertical ? 0.5 : 0, this.isVertical ? 1 : 0.5)
  }

  override onEnable(): void {
    const { node, scrollManager } = this
    node.on('scroll-began', scrollManager.onBegan, scrollManager)
    node.on('scrolling', this.onScrolling, this)
    node.on('scroll-ended', scrollManager.onEnded, scrollManager)
    scrollManager.view.on(NodeEvent.Size, this.layOut, this)
  }

  override onDisable(): void {
    this.node.offTarget(this.scrollManager)
    this.node.offTarget(this)
    // This listener sits on the view, which offTarget on the list's own node does not reach.
    this.scrollManager.view.off(NodeEvent.Size, this.layOut, this)
  }

  private onChange(): void {
    this.isChanging = true
  }

  private onScrolling(): void {
    this.gone = this.scrollManager.position
    // Between a change and its layout the cells still have old indexes, and following would match
    // them with the wrong entries.
    if (!this.isChanging) {
      this.viewManager.follow()
    }
    this.scrollManager.onScrolling()
  }

  /** a cell has grown: the layout runs again at the end of the frame */
  internal_resized(): void {
    // Only a mark, so many cells that grow in one frame cost a single layout.
    this.isStale = true
  }

  override lateUpdate(_dt: number): void {
    if (this.isStale) {
      this.layOut()
    }
  }

  protected layOut(): void {
    // Lowered first: a cell that grows while refresh draws it raises the mark again and gets
    // another layout.
    this.isStale = false
    const { layoutManager, scrollManager, viewManager, isVertical } = this
    const { view, content } = scrollManager
    layoutManager.measure()
    // At least as long as the view, which also keeps the upper limit for `at` from falling below
    // 0.
    const length = Math.max(layoutManager.length, this.mainAxisSize)
    content.setSize(isVertical ? view.width : length, isVertical ? length : view.height)
    // A list that became shorter is pulled back: gone 5000 with a length of 800 and a view of 500
    // becomes 300.
    const at = Math.max(0, Math.min(this.gone, length - this.mainAxisSize))
    this.gone = at
    const left = -view.width * view.anchorX
    const top = view.height * (1 - view.anchorY)
    // In the view's own coordinates, with y upwards. A view of 330 by 500 anchored in its middle
    // has left -165 and top 250, so a vertical list that has gone 120 puts its content at (0,
    // 370).
    content.setPosition(isVertical ? left + view.width / 2 : left - at, isVertical ? top + at : top - view.height / 2)
    scrollManager.keepGoal()
    // until now the cells have the old numbers of their entries
    this.isChanging = false
    viewManager.refresh()
  }

  private updateCells(): void {
    for (const { model } of this.viewManager.live.used) {
      // Reaches the cell through the function that Holder put on the model when it showed it;
      // cells without a model are passed over.
      model?.update()
    }
  }

  override onDestroy(): void {
    for (const manager of this.managers) {
      // Also drops listeners that others have added to the managers.
      manager.forget()
    }
  }
}
