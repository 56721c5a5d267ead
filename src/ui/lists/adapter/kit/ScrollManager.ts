import { Node, type ScrollView } from '../../../../engine'
import { Layer, Orientation, ScrollEvent, TouchMode } from '../enums'
import { Manager } from './Manager'

/** where an entry comes to lie in the view */
export type ScrollAlign = 'header' | 'center' | 'footer'
type Goal = () => number

/** Moves the list, by the player or by the game. */
export class ScrollManager extends Manager {
  private touch: TouchMode = TouchMode.Auto
  private readonly layers = new Map<Layer, Node>()
  /** where the list is to stand; sizes of cells that were not seen yet may still move that */
  private goal: Goal | null = null
  /** where that was when the list set out, and how long it takes */
  private aim = { position: 0, seconds: 0 }
  private centre = -1

  get scrollView(): ScrollView {
    return this.adapter.scroller
  }

  get content(): Node {
    return this.scrollView.content as Node
  }

  get view(): Node {
    return this.scrollView.view as Node
  }

  get orientation(): Orientation {
    return this.adapter.isVertical ? Orientation.Vertical : Orientation.Horizontal
  }

  get touchMode(): TouchMode {
    return this.touch
  }

  set touchMode(mode: TouchMode) {
    this.touch = mode
    this.setAxes()
  }

  setAxes(): void {
    const { adapter, touch, scrollView } = this
    scrollView.vertical = adapter.isVertical && touch !== TouchMode.Disabled
    scrollView.horizontal = !adapter.isVertical && touch !== TouchMode.Disabled
  }

  /** how far the list has gone from its beginning */
  get position(): number {
    const { x, y } = this.scrollView.offset
    return this.adapter.isVertical ? y : x
  }

  get maxPosition(): number {
    const { x, y } = this.scrollView.maxOffset
    return this.adapter.isVertical ? y : x
  }

  /** the node for the cells of a layer */
  getLayerNode(layer: Layer = Layer.Lowest): Node {
    if (layer === Layer.Lowest) {
      return this.content
    }
    const known = this.layers.get(layer)
    const node = known ?? new Node(`layer ${layer}`)
    if (known === undefined) {
      this.layers.set(layer, node)
      this.content.addChild(node)
    }
    // over all cells that lie further down
    node.siblingIndex = this.content.children.length - 1
    return node
  }

  // ---------------------------------------------------------------- by the game

  stopScroll(): void {
    this.goal = null
    this.scrollView.stop()
  }

  scrollToPosition(seconds: number, position: number): void {
    this.moveTo(seconds, () => position)
  }

  scrollToModelIndex(seconds: number, modelIndex: number, align: ScrollAlign = 'header'): void {
    this.moveTo(seconds, () => this.adapter.positionOf(this.adapter.layoutManager.groupOf(modelIndex), align))
  }

  scrollToGroupIndex(seconds: number, groupIndex: number, align: ScrollAlign = 'header'): void {
    this.moveTo(seconds, () => this.adapter.positionOf(this.adapter.layoutManager.groups[groupIndex], align))
  }

  scrollToHeader(seconds = 0): void {
    this.moveTo(seconds, () => 0)
  }

  scrollToFooter(seconds = 0): void {
    this.moveTo(seconds, () => this.maxPosition)
  }

  scrollToPercentage(seconds: number, share: number): void {
    this.moveTo(seconds, () => this.maxPosition * share)
  }

  private moveTo(seconds: number, goal: Goal): void {
    this.go(goal(), seconds)
    this.goal = goal
  }

  private go(position: number, seconds: number): void {
    this.aim = { position, seconds }
    const at = Math.max(0, Math.min(position, this.maxPosition))
    this.scrollView.scrollTo(this.adapter.isVertical ? { y: at } : { x: at }, seconds)
  }

  /** the layout has changed: the list still scrolls to the same entry */
  keepGoal(): void {
    if (this.goal === null) {
      return
    }
    const position = this.goal()
    if (!this.scrollView.isScrolling) {
      this.go(position, 0)
    } else if (position !== this.aim.position) {
      this.go(position, this.aim.seconds)
    }
  }

  // ---------------------------------------------------------------- told by the scroll view

  onBegan(): void {
    this.emit(ScrollEvent.BEGAN)
  }

  onScrolling(): void {
    if (this.scrollView.moved) {
      this.goal = null
    }
    const { centerManager } = this.adapter
    const centre = centerManager.getCenterVisibleIndex()
    this.emit(ScrollEvent.SCROLLING, this.position)
    if (centre !== this.centre) {
      this.centre = centre
      this.emit(ScrollEvent.CENTER_CHANGED, centre)
    }
  }

  onEnded(): void {
    this.adapter.centerManager.settle()
    this.emit(ScrollEvent.ENDED)
  }

  /** @public */
  internal_disableTouchTarget(_node: Node): void {
    this.scrollView.stop()
  }
}
