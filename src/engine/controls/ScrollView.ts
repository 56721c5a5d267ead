import { Component } from '../component'
import { game } from '../director'
import { Mask } from '../draw/Mask'
import { easings } from '../easing'
import { clamp, type Vec2 } from '../math'
import type { Node } from '../node'
import { register } from '../registry'
import { type TouchEvent, TouchEventName } from '../touch'
import { Swing } from './swing'

type Axis = 'x' | 'y'

/** a finger that moved less still taps; logical pixels */
const DRAG_START = 10
/** a touch stops a list that moves faster than this, and presses nothing */
const TOO_FAST_TO_TAP = 120
const SOFT_END = 24
const BACK_SECONDS = 0.25

interface Flight {
  from: Vec2
  to: Vec2
  seconds: number
  passed: number
}

/**
 * Moves its content behind its view. The node hears 'scroll-began', 'scrolling', 'scroll-ended' and, when the content
 * is let go beyond an end, 'bounce-top', 'bounce-bottom', 'bounce-left' or 'bounce-right'.
 */
export class ScrollView extends Component {
  static override readonly saved = ['content', 'view', 'horizontal', 'vertical', 'inertia', 'elastic', 'soft']
  content: Node | null = null
  /** the node whose area shows the content; the content's parent when there is none */
  view: Node | null = null
  horizontal = false
  vertical = true
  /** goes on when it is let go */
  inertia = true
  /** can be pulled beyond its ends */
  elastic = true
  /** how far the content fades at an end that hides more of it */
  soft = SOFT_END
  /** whether the current touch is a drag of this list */
  moved = false
  private finger: number | null = null
  private isBusy = false
  private flight: Flight | null = null
  private readonly swing = new Swing()
  /** how far it could go when that was last looked at */
  private known: Vec2 = { x: 0, y: 0 }

  // ---------------------------------------------------------------- where it stands

  get isScrolling(): boolean {
    return this.isBusy
  }

  /** whether a finger lies on it */
  get isHeld(): boolean {
    return this.finger !== null
  }

  private get frame(): Node {
    return this.view ?? this.content?.parent ?? this.node
  }

  /** how far the content's upper left corner lies to the left of that of the view, and above it */
  get offset(): Vec2 {
    const { content, frame } = this
    if (content === null) {
      return { x: 0, y: 0 }
    }
    return {
      x: content.width * content.scaleX * content.anchorX - content.x - frame.width * frame.anchorX,
      y: content.y + content.height * content.scaleY * (1 - content.anchorY) - frame.height * (1 - frame.anchorY),
    }
  }

  get maxOffset(): Vec2 {
    const { content, frame } = this
    if (content === null) {
      return { x: 0, y: 0 }
    }
    return {
      x: Math.max(0, content.width * content.scaleX - frame.width),
      y: Math.max(0, content.height * content.scaleY - frame.height),
    }
  }

  /** 0 at the upper left end, 1 at the other */
  get percent(): Vec2 {
    const { offset, maxOffset } = this
    return { x: maxOffset.x > 0 ? offset.x / maxOffset.x : 0, y: maxOffset.y > 0 ? offset.y / maxOffset.y : 0 }
  }

  canMove(axis: Axis): boolean {
    return (axis === 'x' ? this.horizontal : this.vertical) && this.maxOffset[axis] > 0.5
  }

  // ---------------------------------------------------------------- moved by the game

  /** an axis that is not named stays; takes no time unless seconds are given */
  scrollTo(offset: Partial<Vec2>, seconds = 0): void {
    this.stop()
    const from = this.offset
    const to = this.inside({ ...from, ...offset })
    if (seconds > 0) {
      this.flight = { from, to, seconds, passed: 0 }
      this.begin()
    } else {
      this.put(to)
    }
  }

  /** where it is on its way to has moved */
  redirect(offset: Partial<Vec2>): void {
    const { flight } = this
    if (flight !== null) {
      flight.to = this.inside({ ...flight.to, ...offset })
    }
  }

  /** from 0 to 1 */
  scrollToPercent(percent: Partial<Vec2>, seconds = 0): void {
    const { maxOffset } = this
    const goal: Partial<Vec2> = {}
    for (const axis of ['x', 'y'] as const) {
      const share = percent[axis]
      if (share !== undefined) {
        goal[axis] = share * maxOffset[axis]
      }
    }
    this.scrollTo(goal, seconds)
  }

  scrollToTop(seconds = 0): void {
    this.scrollTo({ y: 0 }, seconds)
  }

  scrollToBottom(seconds = 0): void {
    this.scrollToPercent({ y: 1 }, seconds)
  }

  /** where it is */
  stop(): void {
    this.flight = null
    this.swing.rest()
    if (!this.moved) {
      this.end()
    }
  }

  // ---------------------------------------------------------------- moved by the player

  override onEnable(): void {
    const { node, content } = this
    if (content !== null && content.rules !== null) {
      content.rules.overflows = true
    }
    node.isDragged = true
    node.on(TouchEventName.Start, this.onTouchStart, this, true)
    node.on(TouchEventName.Move, this.onTouchMove, this, true)
    node.on(TouchEventName.End, this.onTouchEnd, this, true)
    node.on(TouchEventName.Cancel, this.onTouchCancel, this, true)
  }

  override onDisable(): void {
    this.node.isDragged = false
    this.node.offTarget(this)
    this.moved = false
    this.finger = null
    this.stop()
  }

  private onTouchStart(event: TouchEvent): void {
    const speed = this.swing.speed
    this.touchBegan(event)
    if (speed > TOO_FAST_TO_TAP && this.finger === event.id) {
      this.moved = true
      game.touch.take(event.id, this.node)
      event.stop()
    }
  }

  private onTouchMove(event: TouchEvent): void {
    if (event.id !== this.finger || (event.taker !== null && event.taker !== this.node)) {
      return
    }
    if (!this.moved && !this.isMeant(event)) {
      return
    }
    if (event.taker === null) {
      game.touch.take(event.id, this.node)
    }
    this.touchMoved(event)
    event.stop()
  }

  private onTouchEnd(event: TouchEvent): void {
    const wasMoved = this.moved
    this.touchEnded(event)
    if (wasMoved) {
      event.stop()
    }
  }

  private onTouchCancel(event: TouchEvent): void {
    this.touchCancelled(event)
  }

  /** the innermost list that can move that way takes the drag */
  private isMeant(event: TouchEvent): boolean {
    const way = { x: Math.abs(event.x - event.startX), y: Math.abs(event.y - event.startY) }
    const axes: readonly Axis[] = way.x > way.y ? ['x', 'y'] : ['y', 'x']
    for (const axis of axes) {
      if (way[axis] >= DRAG_START) {
        for (let node: Node | null = event.target; node !== null; node = node.parent) {
          const list = node.getComponent(ScrollView)
          if (list?.enabled && list.canMove(axis)) {
            return list === this
          }
        }
      }
    }
    return false
  }

  // ---------------------------------------------------------------- a touch, wherever it comes from

  touchBegan(event: TouchEvent): void {
    if (this.finger === null) {
      this.finger = event.id
      this.moved = false
      this.stop()
      this.swing.follow(this.offset, event.at)
    }
  }

  touchMoved(event: TouchEvent): void {
    if (event.id !== this.finger) {
      return
    }
    this.moved = true
    this.begin()
    const { offset, maxOffset } = this
    const next = { ...offset }
    const ways = this.wayOf(event)
    for (const axis of ['x', 'y'] as const) {
      if (this.canMove(axis)) {
        const way = ways[axis]
        const isBeyond = offset[axis] < 0 || offset[axis] > maxOffset[axis]
        next[axis] += isBeyond ? way / 2 : way
      }
    }
    const goal = this.elastic ? next : this.inside(next)
    this.put(goal)
    this.swing.follow(goal, event.at)
  }

  /** how far the content follows: a list that is shown larger moves less */
  private wayOf({ x, y, deltaX, deltaY }: TouchEvent): Vec2 {
    const { frame } = this
    const [before, now] = [frame.toLocal(x - deltaX, y - deltaY), frame.toLocal(x, y)]
    return { x: before.x - now.x, y: now.y - before.y }
  }

  touchEnded(event: TouchEvent): void {
    if (event.id !== this.finger) {
      return
    }
    this.finger = null
    if (this.moved) {
      this.moved = false
      this.letGo(event.at)
    } else {
      this.keepInside()
    }
  }

  touchCancelled(event: TouchEvent): void {
    this.touchEnded(event)
  }

  private letGo(at: number): void {
    const { offset } = this
    const end = this.inside(offset)
    if (offset.y !== end.y) {
      this.node.emit(offset.y < end.y ? 'bounce-top' : 'bounce-bottom', this)
    }
    if (offset.x !== end.x) {
      this.node.emit(offset.x < end.x ? 'bounce-left' : 'bounce-right', this)
    }
    if (this.inertia) {
      this.swing.letGo(at)
    } else {
      this.swing.rest()
    }
    if (this.swing.speed === 0) {
      this.settle()
    }
  }

  /** As far as a wheel was turned: a drag that is over at once. */
  turn(way: number): void {
    if (this.moved) {
      return
    }
    this.stop()
    const { offset } = this
    this.begin()
    this.moved = true
    this.put(this.inside({ ...offset, y: offset.y + way }))
    this.moved = false
    this.end()
  }

  // ---------------------------------------------------------------- time

  override update(dt: number): void {
    if (this.flight !== null) {
      this.fly(this.flight, dt)
    } else if (this.swing.speed > 0 && !this.moved) {
      const { offset } = this
      const next = this.swing.next(offset, this.maxOffset, dt)
      this.put(this.elastic ? next : this.inside(next))
      if (this.swing.speed === 0) {
        this.settle()
      }
    } else {
      this.keepInside()
    }
    this.soften()
  }

  private fly(flight: Flight, dt: number): void {
    flight.passed += dt
    const part = Math.min(1, flight.passed / flight.seconds)
    const eased = easings.quadOut(part)
    const { from, to } = flight
    this.put({ x: from.x + (to.x - from.x) * eased, y: from.y + (to.y - from.y) * eased })
    if (part === 1 && this.flight === flight) {
      this.flight = null
      this.end()
    }
  }

  /** back from beyond an end, or at rest */
  private settle(): void {
    const { offset } = this
    const to = this.inside(offset)
    if (Math.abs(to.x - offset.x) + Math.abs(to.y - offset.y) > 0.5) {
      this.flight = { from: offset, to, seconds: BACK_SECONDS, passed: 0 }
      this.begin()
    } else {
      this.end()
    }
  }

  /** contents that became shorter don't stay out of sight */
  private keepInside(): void {
    const { maxOffset, known } = this
    if (this.finger === null && (maxOffset.x !== known.x || maxOffset.y !== known.y)) {
      this.known = maxOffset
      this.put(this.inside(this.offset))
    }
  }

  private inside({ x, y }: Vec2): Vec2 {
    const { maxOffset } = this
    return {
      x: this.horizontal ? clamp(x, 0, maxOffset.x) : x,
      y: this.vertical ? clamp(y, 0, maxOffset.y) : y,
    }
  }

  private put(goal: Vec2): void {
    const { content, offset } = this
    if (content !== null && (goal.x !== offset.x || goal.y !== offset.y)) {
      content.setPosition(content.x + offset.x - goal.x, content.y + goal.y - offset.y)
      this.node.emit('scrolling', this)
    }
  }

  private begin(): void {
    if (!this.isBusy) {
      this.isBusy = true
      this.node.emit('scroll-began', this)
    }
  }

  private end(): void {
    if (this.isBusy) {
      this.isBusy = false
      this.node.emit('scroll-ended', this)
    }
  }

  /** fades the edges of the view where more content follows */
  private soften(): void {
    const mask = this.frame.getComponent(Mask)
    if (mask !== null && this.soft > 0) {
      const { offset, maxOffset } = this
      const fade = (hidden: number) => clamp(Math.round(hidden), 0, this.soft)
      mask.setSoft(
        this.vertical ? fade(offset.y) : 0,
        this.horizontal ? fade(maxOffset.x - offset.x) : 0,
        this.vertical ? fade(maxOffset.y - offset.y) : 0,
        this.horizontal ? fade(offset.x) : 0,
      )
    }
  }
}

register('ScrollView', ScrollView)
