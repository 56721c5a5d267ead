import { Component, game, Layout, Mask, Node, naturalSize, ScrollView, type Vec2, Widget } from '../../../engine'
import { LevelRender } from '../../widgets/LevelRender'
import { type Edges, type Flow, GridPlaces, type Places, RunPlaces } from './places'

/** a template without a size of its own */
const PLAIN_CELL = 100

/**
 * The nodes of a list and its measures: a scroll view with its view and content, the template of the cells, and where
 * cells lie. Prefabs save the properties of the first block.
 */
export abstract class ListFrame extends Component {
  /** before the template's own components can load: it is taken out of the scene */
  static override readonly order: number = -10000
  static override readonly saved: readonly string[] = [
    'columns',
    'gap',
    'padding',
    'horizontal',
    'virtual',
    'uneven',
    'centre',
    'paged',
    'cell',
    'empty',
    'most',
    'fit',
  ]
  /** cells beside each other, across the way that the list scrolls */
  columns: number | undefined
  gap: readonly [number, number] = [0, 0]
  padding: Edges = [0, 0, 0, 0]
  horizontal = false
  /** false: every entry has a cell */
  virtual = true
  uneven = false
  centre = false
  paged = false
  cell: Node | null = null
  /** shown while there are no entries */
  empty: Node | null = null
  /** with it the list is only as long as its entries, and no longer than this */
  most: number | undefined
  /** so many cells share the whole height */
  fit: number | undefined

  protected readonly grid = new GridPlaces()
  protected readonly run = new RunPlaces()
  protected template: Node | null = null
  protected viewNode!: Node
  protected contentNode!: Node
  /** how far the list had gone when it was last looked at */
  protected lastOffset = 0
  private scroller!: ScrollView
  private levels: LevelRender | null = null
  private areLevelsOn = true
  private isReady = false
  private isFixed = false

  protected abstract get entryCount(): number

  protected get places(): Places {
    return this.uneven ? this.run : this.grid
  }

  // ---------------------------------------------------------------- nodes

  get scrollView(): ScrollView {
    this.prepare()
    return this.scroller
  }

  get content(): Node {
    this.prepare()
    return this.contentNode
  }

  /** the template of the cells */
  get tmpNode(): Node {
    this.prepare()
    return this.template as Node
  }

  override onLoad(): void {
    this.prepare()
  }

  protected prepare(): void {
    if (this.isReady) {
      return
    }
    this.isReady = true
    const { node } = this
    this.scroller = node.getComponent(ScrollView) ?? node.addComponent(ScrollView)
    this.viewNode = this.scroller.view ?? node.getChild('view') ?? this.newView()
    this.contentNode = this.scroller.content ?? this.viewNode.children[0] ?? new Node('content')
    this.takeTemplate()
    this.freeContent()
    this.scroller.view = this.viewNode
    this.scroller.content = this.contentNode
    this.levels = this.contentNode.getComponent(LevelRender) ?? this.contentNode.addComponent(LevelRender)
    this.setLevelRenderEnable(this.areLevelsOn)
    this.followRules()
    this.measure()
  }

  private newView(): Node {
    const { node } = this
    const view = new Node('view').setSize(node.width, node.height).setAnchor(node.anchorX, node.anchorY)
    view.addComponent(Mask)
    Object.assign(view.addComponent(Widget), { left: 0, right: 0, top: 0, bottom: 0 })
    return node.addChild(view)
  }

  /** the list alone moves the content and its cells */
  private freeContent(): void {
    const { contentNode, viewNode } = this
    for (const rules of ['Layout', 'FlowLayout', 'Widget'] as const) {
      contentNode.getComponent(rules)?.destroy()
    }
    contentNode.rules = null
    contentNode.placedBy = null
    if (contentNode.parent !== viewNode) {
      viewNode.addChild(contentNode)
    }
  }

  protected takeTemplate(): void {
    const saved = this.cell ?? this.contentNode.children[0] ?? null
    const template = saved ?? new Node('ListItem').setSize(PLAIN_CELL, PLAIN_CELL)
    for (const child of [...this.contentNode.children]) {
      child.removeFromParent()
      if (child !== template) {
        child.destroy()
      }
    }
    this.useTemplate(template)
  }

  protected useTemplate(template: Node): void {
    template.removeFromParent()
    this.template = template
    if (template.rules !== null) {
      template.rules.height = this.fit === undefined ? template.rules.height : undefined
      template.rules.hug = this.uneven ? (this.horizontal ? 'width' : 'height') : undefined
    }
  }

  // ---------------------------------------------------------------- sizes

  /** works out the places of cells from the saved properties */
  protected followRules(): void {
    const { grid, run, columns = 0, gap, padding, horizontal, centre } = this
    grid.flow = flowOf(horizontal, columns)
    grid.lines = columns > 1 ? columns : 0
    grid.padding = padding
    grid.gapX = gap[0]
    grid.gapY = gap[1]
    const isRow = horizontal || columns > 1
    grid.centreX = centre && isRow
    grid.centreY = centre && !isRow
    run.isSideways = horizontal
    run.padding = padding
    run.gap = horizontal ? gap[0] : gap[1]
  }

  /** where everything lies, for the list's size and entries of now */
  protected measure(): void {
    const { grid, run, viewNode, contentNode } = this
    grid.count = this.entryCount
    grid.viewWidth = viewNode.width
    grid.viewHeight = viewNode.height
    this.measureCell()
    grid.measure()
    run.count = grid.count
    run.viewWidth = grid.viewWidth
    run.viewHeight = grid.viewHeight
    run.usual = this.horizontal ? grid.cellWidth : grid.cellHeight
    const { isSideways, fromRight, fromBottom } = grid
    contentNode.setAnchor(isSideways ? (fromRight ? 1 : 0) : 0.5, isSideways ? 0.5 : fromBottom ? 0 : 1)
    this.sizeContent()
    // keeps the entry that was visible before the size changed
    this.placeContent(this.lastOffset)
    this.setAxes()
  }

  /** a list scrolls one way only */
  private setAxes(): void {
    const { scroller, grid, isFixed } = this
    const canMove = !isFixed && grid.flow !== 'none'
    scroller.horizontal = canMove && grid.isSideways
    scroller.vertical = canMove && !grid.isSideways
  }

  /** when true, the player cannot move the list */
  get unTouch(): boolean {
    return this.isFixed
  }

  set unTouch(isFixed: boolean) {
    this.isFixed = isFixed
    this.prepare()
    this.setAxes()
  }

  protected sizeContent(): void {
    const { places, grid, contentNode } = this
    contentNode.setSize(Math.max(places.width, grid.viewWidth), Math.max(places.height, grid.viewHeight))
  }

  /** A cell fills its column unless it has a width of its own. */
  private measureCell(): void {
    const { grid, columns, padding, gap } = this
    const template = this.template as Node
    const { rules } = template
    if (rules === null || columns === undefined) {
      grid.cellWidth = template.width
      grid.cellHeight = template.height
      return
    }
    if (grid.isSideways) {
      grid.cellWidth = rules.width ?? (naturalSize(template)[0] || template.width)
      const lines = Math.max(1, grid.lines)
      const room = grid.viewHeight - padding[0] - padding[2] - gap[1] * (lines - 1)
      grid.cellHeight = lines > 1 ? room / lines : (rules.height ?? (naturalSize(template)[1] || template.height))
      return
    }
    const lines = Math.max(1, grid.lines)
    grid.cellWidth = (grid.viewWidth - padding[1] - padding[3] - gap[0] * (lines - 1)) / lines
    grid.cellHeight =
      this.fit !== undefined
        ? (grid.viewHeight - padding[0] - padding[2] - gap[1] * (this.fit - 1)) / this.fit
        : (rules.height ?? (naturalSize(template, rules.width ?? grid.cellWidth)[1] || template.height || PLAIN_CELL))
  }

  /** the size of the node of a cell, which may be smaller than its place */
  protected get cellSize(): readonly [number, number] {
    const { grid, columns } = this
    const { rules, width, height } = this.template as Node
    if (rules === null || columns === undefined) {
      return [width, height]
    }
    return [rules.width ?? grid.cellWidth, rules.height ?? grid.cellHeight]
  }

  // ---------------------------------------------------------------- where the list stands

  /** how far the list has gone from its first entry */
  protected get distance(): number {
    const { grid, scroller } = this
    const { offset, maxOffset } = scroller
    if (grid.isSideways) {
      return grid.fromRight ? maxOffset.x - offset.x : offset.x
    }
    return grid.fromBottom ? maxOffset.y - offset.y : offset.y
  }

  protected get longest(): number {
    const { x, y } = this.scroller.maxOffset
    return this.grid.isSideways ? x : y
  }

  protected get viewLength(): number {
    return this.grid.isSideways ? this.grid.viewWidth : this.grid.viewHeight
  }

  /** the scroll view's offset for a distance */
  protected offsetFor(distance: number): Partial<Vec2> {
    const { grid } = this
    const { x, y } = this.scroller.maxOffset
    return grid.isSideways
      ? { x: grid.fromRight ? x - distance : distance }
      : { y: grid.fromBottom ? y - distance : distance }
  }

  protected placeContent(distance: number): void {
    const { grid, contentNode, viewNode } = this
    const { width, height, anchorX, anchorY } = viewNode
    const gone = Math.min(Math.max(0, distance), this.longest)
    const left = -width * anchorX
    const bottom = -height * anchorY
    if (grid.isSideways) {
      contentNode.setPosition(grid.fromRight ? left + width + gone : left - gone, bottom + height / 2)
    } else {
      contentNode.setPosition(left + width / 2, grid.fromBottom ? bottom - gone : bottom + height + gone)
    }
    this.lastOffset = gone
  }

  // ---------------------------------------------------------------- for screens

  /** draws like parts of all cells together; off for cells that hold lists or masks themselves */
  setLevelRenderEnable(isOn: boolean): this {
    this.areLevelsOn = isOn
    if (this.levels !== null) {
      this.levels.enabled = isOn && (this.template as Node).getComponentInChildren(Mask) === null
    }
    return this
  }

  /** how much of the list is seen along its way */
  protected setLength(length: number): void {
    this.setSide(this.grid.isSideways ? 'width' : 'height', length)
  }

  protected setSide(side: 'width' | 'height', length: number): void {
    const { node } = this
    const layout = node.getComponent(Layout)
    if (layout !== null) {
      layout[side] = length
    }
    node[side] = length
    game.layoutNow(node)
  }

  /** @public */
  stopAutoScroll(): void {
    this.scrollView.stop()
  }
}

function flowOf(horizontal: boolean, columns: number): Flow {
  if (horizontal) {
    return columns > 1 ? 'columns' : 'row'
  }
  return columns > 1 ? 'rows' : 'column'
}
