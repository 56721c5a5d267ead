import { Reader } from '../../../app/reads'
import { game, type Node, NodeEvent, Pattern } from '../../../engine'
import { BADGE_INSIDE } from '../../red/RdComp'
import { isAwaiting } from '../../views/awaiting'
import { Calls, FurtherDots } from './FurtherDots'
import { ListFrame } from './ListFrame'
import { type CellOwner, type LiveCell, LiveCells } from './LiveCells'

const COME_OUT_SECONDS = 0.2
/** entries out of sight that are drawn to know whether they bear dots */
const AHEAD = 24
/** drawing one must not be felt */
const FRAMES_EACH = 3
/** where a dot lies in the cell of a strip, from its middle: at the upper right corner */
const CORNER = 0.4
/** cells that have to be in sight beside an arrow */
const LEAST_CELLS = 2
/** so often new cells are measured in a frame */
const MOST_ROUNDS = 10

export interface ListCell extends LiveCell {
  readonly node: Node
  /** hears when the entry has to be drawn again */
  drawing?: Reader
}

/** The base of all lists: cells are copies of a template, and only visible entries have one. */
export abstract class CellList<C extends ListCell = ListCell> extends ListFrame implements CellOwner<C> {
  readonly live = new LiveCells<C>(this)
  /** lines of cells beyond those that fit */
  protected spareLines = 1
  /** masks show a little beyond their edges */
  protected edge = 8
  private pattern: Pattern | null = null
  /** entries have changed while the list was hidden */
  private isStale = false
  /** cells of an uneven list that show another entry since the last frame */
  private readonly unmeasured = new Set<C>()
  /** since a cell has borne a badge */
  private further: FurtherDots | null = null
  private isFurtherStale = false
  /** lines drawn for it beside those that are needed anyhow */
  private ahead = 0
  private frames = 0

  protected abstract newCell(node: Node): C
  protected abstract drawCell(cell: C, isBack: boolean): void

  kindOf(): unknown {
    return null
  }

  makeCell(): C {
    this.pattern ??= new Pattern(this.template as Node)
    const node = this.pattern.make()
    node.active = true
    const cell = this.newCell(node)
    if (this.uneven) {
      if (node.rules) {
        // it scrolls with the list, so that it can be longer than the screen
        node.rules.overflows = true
      }
      node.on(NodeEvent.Size, () => this.resized(cell))
    }
    return cell
  }

  restCell(cell: C): void {
    cell.drawing?.end()
    cell.node.removeFromParent()
  }

  /** Draws the entry, and anew whenever something changes that its drawing has looked at. */
  fillCell(cell: C, isBack: boolean): void {
    if (!cell.drawing) {
      const again = () => cell.index >= 0 && cell.node.isValid && this.fillCell(cell, false)
      cell.drawing = new Reader(() => this.scheduleOnce(again))
    }
    cell.drawing.run(() => this.drawCell(cell, isBack))
  }

  /** The screen has something to add to cells that are drawn already. */
  protected drawMore(add: (cell: C) => void): void {
    for (const cell of this.live.used) {
      cell.drawing?.goOn(() => add(cell))
    }
  }

  protected destroyCells(): void {
    for (const { node, drawing } of this.live.takeAll()) {
      drawing?.end()
      node.destroy()
    }
  }

  protected override useTemplate(template: Node): void {
    super.useTemplate(template)
    this.pattern = null
  }

  // ---------------------------------------------------------------- cells

  /** The entries are others now: every cell is drawn again. */
  protected renew(): void {
    this.prepare()
    this.followRules()
    this.measure()
    if (!this.node.activeInHierarchy) {
      this.isStale = true
      return
    }
    this.isStale = false
    this.markEmpty()
    const [first, last] = this.wanted()
    this.live.assign(first, last)
    this.cull()
  }

  /** Not before the views around it have heard all that they have asked for. */
  private markEmpty(): void {
    if (this.empty !== null) {
      this.empty.active = this.entryCount === 0 && !isAwaiting(this.node)
    }
  }

  /** how many cells of one size the list needs */
  protected get need(): number {
    const { grid } = this
    if (!this.virtual) {
      return grid.count
    }
    const size = grid.isSideways ? grid.cellWidth + grid.gapX : grid.cellHeight + grid.gapY
    const lines = Math.ceil((this.viewLength + 1) / Math.max(1, size)) + this.spareLines + this.ahead
    return Math.min(grid.count, lines * grid.across)
  }

  private wanted(): readonly [number, number] {
    const { places, distance, viewLength, grid } = this
    if (!this.virtual || grid.count === 0) {
      return [0, grid.count - 1]
    }
    const first = places.firstFrom(distance)
    if (this.uneven) {
      return this.around(first, places.lastBefore(distance + viewLength))
    }
    const start = Math.max(0, Math.min(first, grid.count - this.need))
    return [start, start + this.need - 1]
  }

  /** of uneven cells, those beside the ones in sight as well */
  private around(first: number, last: number): readonly [number, number] {
    const beside = 1 + this.ahead
    return [Math.max(0, first - beside), Math.min(this.grid.count - 1, last + beside)]
  }

  /** the list has moved: cells that left at one end are used again at the other */
  protected follow(): void {
    const { live, places, distance, viewLength, grid, lastOffset } = this
    this.lastOffset = distance
    if (!this.virtual || grid.count === 0) {
      this.cull()
      return
    }
    const first = places.firstFrom(distance)
    const last = places.lastBefore(distance + viewLength)
    if (this.uneven) {
      live.slide(...this.around(first, last))
      this.cull()
      return
    }
    const { need } = this
    let start = live.first
    if (last < start || first > live.last) {
      // moved past all cells at once: the spare ones lie at both ends
      start = Math.ceil((first + last - need) / 2)
    } else if (distance > lastOffset) {
      start = Math.max(start, first)
    } else {
      start = Math.min(start, last - need + 1)
    }
    start = Math.max(0, Math.min(start, grid.count - need))
    live.slide(start, start + need - 1)
    this.cull()
  }

  /** puts a cell where its entry belongs, and gives it its size */
  protected settle(cell: C): void {
    const { node } = cell
    const { places } = this
    const [width, height] = this.cellSize
    node.setAnchor(0.5, 0.5)
    if (!this.uneven) {
      node.setSize(width, height)
    } else if (this.horizontal) {
      node.height = height
    } else {
      node.width = width
    }
    if (this.uneven) {
      this.unmeasured.add(cell)
    }
    places.place(cell.index)
    node.setPosition(places.at.x, places.at.y)
    if (node.parent !== this.contentNode) {
      this.contentNode.addChild(node)
    }
  }

  /** whether any of the cell lies in the view */
  protected isInside(cell: C): boolean {
    const { places, distance, viewLength, grid } = this
    places.place(cell.index)
    const middle = Math.abs(grid.isSideways ? places.at.x : places.at.y)
    const half = (grid.isSideways ? cell.node.width : cell.node.height) / 2
    return middle + half > distance - this.edge && middle - half < distance + viewLength + this.edge
  }

  /** whether an entry can be seen from end to end */
  protected isWhole(index: number): boolean {
    const { places, distance, viewLength, grid, uneven, run } = this
    places.place(index)
    const middle = Math.abs(grid.isSideways ? places.at.x : places.at.y)
    const half = (uneven ? run.sizeOf(index) : grid.isSideways ? grid.cellWidth : grid.cellHeight) / 2
    return middle - half >= distance - 1 && middle + half <= distance + viewLength + 1
  }

  /** A tab or thing at the edge of a strip comes out when it is tapped. */
  bringOut(index: number): void {
    const { horizontal, paged, unTouch } = this
    if (this.isValid && horizontal && !paged && !unTouch && index < this.entryCount && !this.isWhole(index)) {
      this.bringIn(index)
    }
  }

  private bringIn(index: number): void {
    const { places, grid, viewLength } = this
    places.place(index)
    const goal = Math.abs(grid.isSideways ? places.at.x : places.at.y) - viewLength / 2
    this.scrollView.scrollTo(this.offsetFor(Math.max(0, Math.min(goal, this.longest))), COME_OUT_SECONDS)
  }

  protected cull(): void {
    this.isFurtherStale = true
    for (const cell of this.live.used) {
      cell.node.culled = !this.isInside(cell)
    }
  }

  /** a cell of an uneven list has another length now */
  protected resized(cell: C): void {
    const { run, node } = this
    const length = this.horizontal ? cell.node.width : cell.node.height
    if (cell.index < 0 || !this.uneven || !node.isValid) {
      return
    }
    const before = run.sizeOf(cell.index)
    const { distance } = this
    run.place(cell.index)
    const isAbove = Math.abs(this.horizontal ? run.at.x : run.at.y) + before / 2 <= distance
    const isAtEnd = distance > 0 && distance >= this.longest - 1
    if (run.setSize(cell.index, length)) {
      this.sizeContent()
      // the visible entries stay in their places
      this.placeContent(isAtEnd ? this.longest : isAbove ? distance + length - before : distance)
      for (const other of this.live.used) {
        run.place(other.index)
        other.node.setPosition(run.at.x, run.at.y)
      }
      this.follow()
    }
  }

  // ---------------------------------------------------------------- badges out of sight

  /** A list with a mark of its own needs no other one. */
  private onBadge(): void {
    if (!this.node.getComponent('ListRedCom')) {
      this.further ??= new FurtherDots(this.node, this.grid.isSideways, (index) => this.bringIn(index))
      this.isFurtherStale = true
    }
  }

  /** Entries out of sight have no cell yet: a line comes with every few frames, until something calls at both ends. */
  private lookAhead(further: FurtherDots): void {
    const { live, grid } = this
    const isKnown = (further.has(0) || live.first === 0) && (further.has(1) || live.last >= grid.count - 1)
    if (this.virtual && !isKnown && this.ahead * grid.across < AHEAD && ++this.frames % FRAMES_EACH === 0) {
      this.ahead++
      live.slide(...this.wanted())
      this.cull()
    }
  }

  private tellFurther(further: FurtherDots): void {
    this.isFurtherStale = false
    const { grid, places, distance, viewLength } = this
    const size = grid.isSideways ? grid.cellWidth : grid.cellHeight
    const calls = new Calls()
    if (this.longest > 1 && viewLength > LEAST_CELLS * size) {
      for (const { index, node } of this.live.used) {
        places.place(index)
        const at = grid.isSideways ? Math.abs(places.at.x) + CORNER * size : Math.abs(places.at.y)
        if (at < distance || at > distance + viewLength) {
          calls.add(node, index, at < distance ? 0 : 1)
        }
      }
    }
    further.show(calls)
  }

  // ---------------------------------------------------------------- life

  override onEnable(): void {
    this.node.on(BADGE_INSIDE, this.onBadge, this)
    this.viewNode.on(NodeEvent.Size, this.onResized, this)
    this.node.on('scrolling', this.onScrolling, this)
    if (this.isStale) {
      this.renew()
    } else {
      this.onResized()
    }
  }

  override onDisable(): void {
    this.node.off(BADGE_INSIDE, this.onBadge, this)
    this.viewNode.off(NodeEvent.Size, this.onResized, this)
    this.node.off('scrolling', this.onScrolling, this)
  }

  protected onResized(): void {
    const { grid, viewNode } = this
    if (grid.viewWidth !== viewNode.width || grid.viewHeight !== viewNode.height) {
      this.layAgain()
    }
  }

  /** for another size: cells keep their entries */
  protected layAgain(): void {
    this.measure()
    for (const cell of this.live.used) {
      this.settle(cell)
    }
    const [first, last] = this.wanted()
    this.live.slide(first, last)
    this.cull()
  }

  protected onScrolling(): void {
    this.follow()
  }

  /** by now the content of the cells is known, and so is their length */
  override lateUpdate(_dt?: number): void {
    if (this.entryCount === 0) {
      this.markEmpty()
    }
    // short cells bring further ones into sight
    for (let round = 0; this.unmeasured.size > 0 && round < MOST_ROUNDS; round++) {
      const cells = [...this.unmeasured]
      this.unmeasured.clear()
      for (const cell of cells) {
        game.layoutNow(cell.node)
        this.resized(cell)
      }
    }
    if (this.further) {
      if (this.isFurtherStale) {
        this.tellFurther(this.further)
      }
      this.lookAhead(this.further)
    }
  }

  override onDestroy(): void {
    this.destroyCells()
    this.template?.destroy()
    this.template = null
  }
}
