import { clamp, type Node, type ScrollView, type TouchEvent, TouchEventName, type Vec2 } from '../../engine'

interface Pinch {
  readonly distance: number
  readonly scale: number
  /** the point of the land between the fingers */
  readonly held: Vec2
}

/** Zooms the land with two fingers. The land stays under the fingers, and always fills its frame. */
export class MapZoom {
  private readonly fingers = new Map<number, Vec2>()
  private pinch: Pinch | null = null
  private zoom = 1
  /** is called with each zoom that the player has chosen */
  onPinch: (zoom: number) => void = () => undefined

  constructor(
    private readonly frame: Node,
    private readonly scroll: ScrollView,
    private readonly limits: readonly [least: number, most: number],
  ) {
    frame.on(TouchEventName.Start, this.onFinger, this, true)
    frame.on(TouchEventName.Move, this.onMove, this, true)
    frame.on(TouchEventName.End, this.onLift, this, true)
    frame.on(TouchEventName.Cancel, this.onLift, this, true)
  }

  get scale(): number {
    return this.zoom
  }

  set scale(scale: number) {
    this.zoom = clamp(scale, ...this.limits)
    this.fit()
  }

  /** the smaller the scale, the larger the view has to be */
  fit(): void {
    const { frame, scroll, zoom } = this
    scroll.node.scale = zoom
    scroll.node.setSize(frame.width / zoom, frame.height / zoom)
  }

  private onFinger({ id, x, y }: TouchEvent): void {
    this.pinch = null
    this.fingers.set(id, { x, y })
  }

  private onLift({ id, taker }: TouchEvent): void {
    // a scroll view that takes the touch cancels it for the pressed node, but the finger is still down
    if (taker === null || taker === this.scroll.node) {
      this.pinch = null
      this.fingers.delete(id)
    }
  }

  private onMove(event: TouchEvent): void {
    const { id, x, y } = event
    if (!this.fingers.has(id)) {
      return
    }
    this.fingers.set(id, { x, y })
    const [one, other] = [...this.fingers.values()]
    if (one && other) {
      this.spread(one, other)
      event.stop()
    }
  }

  private spread(one: Vec2, other: Vec2): void {
    const distance = Math.max(1, Math.hypot(one.x - other.x, one.y - other.y))
    const middle = { x: (one.x + other.x) / 2, y: (one.y + other.y) / 2 }
    this.pinch ??= { distance, scale: this.zoom, held: this.landAt(middle) }
    const { pinch } = this
    this.scale = (pinch.scale * distance) / pinch.distance
    const now = this.landAt(middle)
    const { offset } = this.scroll
    this.scroll.scrollTo({ x: offset.x + pinch.held.x - now.x, y: offset.y - pinch.held.y + now.y })
    this.onPinch(this.zoom)
  }

  private landAt({ x, y }: Vec2): Vec2 {
    return (this.scroll.content as Node).toLocal(x, y)
  }
}
