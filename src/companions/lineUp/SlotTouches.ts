import { Tap } from '../../app/Tap'
import { zq } from '../../app/zq'
import { type Node, type TouchEvent, TouchEventName, type Vec2 } from '../../engine'

/** distance on either axis that a finger moves before the node follows */
const HOLDS = 20
/** largest distance between start and end of a tap */
const TAPS = 15
/** limits for a dragged node on the screen */
const REACH = { left: 100, right: 620, below: 40, above: 60 } as const

interface Owner {
  /** beginning of the names of the nodes; the number of the slot follows */
  readonly word: string
  isOpen(slot: number): boolean
  isTaken(slot: number): boolean
  onShut?(slot: number): void
  /** a touch on an open slot without anything */
  onEmpty?(slot: number): void
  /** called when the node leaves its slot and when it returns, since its marks stay in the slot */
  onLift?(slot: number, isAway: boolean): void
  onTap?(slot: number): void
  onDrop(slot: number, other: number): void
}

interface Held {
  readonly thing: Node
  readonly slot: number
  readonly home: Vec2
  readonly siblingIndex: number
  /** start of the touch on the screen */
  readonly start: Vec2
}

const within = (value: number, least: number, most: number): number => Math.min(Math.max(value, least), most)
const isNear = (a: Vec2, b: Vec2, distance: number): boolean =>
  Math.abs(a.x - b.x) < distance && Math.abs(a.y - b.y) < distance

/** Handles touches on the slots of an area: a tap chooses the companion in a slot, a drag moves it to another slot. */
export class SlotTouches {
  private held: Held | null = null
  private isMoved = false
  private isAway = false
  /** the last one that changed something */
  private tap: Tap | null = null

  constructor(
    private readonly area: Node,
    private readonly owner: Owner,
  ) {
    area.on(TouchEventName.Start, this.onStart, this, true)
    area.on(TouchEventName.Move, this.onMove, this, true)
    area.on(TouchEventName.End, this.onEnd, this, true)
    area.on(TouchEventName.Cancel, this.onCancel, this, true)
  }

  private slotOf({ name }: Node): number {
    const { word } = this.owner
    return name.startsWith(word) ? Number(name.slice(word.length)) : Number.NaN
  }

  private onStart(event: TouchEvent): void {
    this.putBack()
    const { owner, area } = this
    const thing = zq.display.getTouchedChildren(area, event, true).find((one) => this.slotOf(one) >= 0)
    const slot = thing ? this.slotOf(thing) : Number.NaN
    if (!thing) {
      return
    }
    if (!owner.isOpen(slot)) {
      owner.onShut?.(slot)
      return
    }
    if (!owner.isTaken(slot)) {
      owner.onEmpty?.(slot)
      return
    }
    const { x, y } = thing
    this.held = { thing, slot, home: { x, y }, siblingIndex: thing.siblingIndex, start: { ...thing.worldPosition } }
    thing.siblingIndex = -1
  }

  /** Gives the finger's position within the limits for nodes. */
  private follow({ x, y }: Vec2, { start }: Held): Vec2 {
    return {
      x: within(x, REACH.left, REACH.right),
      y: within(y, start.y - REACH.below, start.y + REACH.above),
    }
  }

  private onMove(event: TouchEvent): void {
    const { held, owner, area } = this
    if (!held) {
      return
    }
    this.isMoved = true
    const point = this.follow(event, held)
    if (!this.isAway && isNear(point, { x: event.startX, y: event.startY }, HOLDS)) {
      return
    }
    if (!this.isAway) {
      this.isAway = true
      owner.onLift?.(held.slot, true)
    }
    const { x, y } = area.toLocal(point.x, point.y)
    held.thing.setPosition(x, y)
  }

  private onEnd(event: TouchEvent): void {
    const { held, owner, isMoved, isAway } = this
    if (!held) {
      return
    }
    this.putBack()
    if (isMoved) {
      event.stop()
    }
    if (isNear(event, { x: event.startX, y: event.startY }, TAPS)) {
      this.ask(() => owner.onTap?.(held.slot))
    } else if (isAway) {
      this.drop(held, this.follow(event, held))
    }
  }

  /** Runs a change, unless the previous one is still without an answer. */
  private ask(act: () => void): void {
    if (!this.tap?.isOwed) {
      this.tap = new Tap().run(act)
    }
  }

  private drop({ slot }: Held, point: Vec2): void {
    const other = this.area.children.find(
      (one) => this.slotOf(one) >= 0 && this.slotOf(one) !== slot && covers(one, point),
    )
    const target = other ? this.slotOf(other) : Number.NaN
    if (other && this.owner.isOpen(target)) {
      this.ask(() => this.owner.onDrop(slot, target))
    }
  }

  private onCancel(): void {
    this.putBack()
  }

  private putBack(): void {
    const { held, isAway } = this
    this.held = null
    this.isMoved = false
    this.isAway = false
    if (held?.thing.isValid) {
      held.thing.setPosition(held.home.x, held.home.y)
      held.thing.siblingIndex = held.siblingIndex
      if (isAway) {
        this.owner.onLift?.(held.slot, false)
      }
    }
  }
}

function covers(node: Node, point: Vec2): boolean {
  const { x, y } = node.worldPosition
  return Math.abs(point.x - x) <= node.width / 2 && Math.abs(point.y - y) <= node.height / 2
}
