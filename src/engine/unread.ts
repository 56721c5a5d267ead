// Decides which taps come too early: a player who taps a control that has just appeared meant the control that lay there
// before.

import type { Button } from './controls/Button'
import { frame } from './frame'
import type { Vec2 } from './math'
import type { Node } from './node'

/** milliseconds in which a player can't have read a new control, also when he taps with a second thumb */
export const UNREAD = 400
/** milliseconds after which a finger has rested: a player who taps quickly to get ahead is back sooner */
const RESTED = 500
/** milliseconds for which a window stays that has come under quick taps, which were meant for something else */
const LOOKED_AT = 1000
/** milliseconds that a finger needs to get from one control to another */
const ON_THE_WAY = 200
/** as broad as a thumb: touches that lie nearer are at the same place */
const THUMB = 120
/** milliseconds after which a tap is forgotten */
const REMEMBERED = 3000

/** how far up from a control its list lies */
const ROW = 3

/** nothing has gone yet */
const LYING = Number.NEGATIVE_INFINITY

interface Touch extends Vec2 {
  readonly time: number
  /** was aimed at a control that had just appeared, and came too early */
  readonly isHasty: boolean
  /** came too early, at a place where the player was tapping before: he hasn't read the control, however long he taps on */
  readonly isUnread: boolean
  /** the node that lay there, and the nodes around it */
  readonly path: readonly Node[]
  /** since when something else lies there that wants to be read */
  revealed: number
}

const buttonIn = (node: Node): Button | null =>
  node.getComponent('Toggle') === null ? node.getComponent<Button>('Button') : null

/** A list has moved up and the next row lies there: a player who taps one row after the other means each of them. */
const areAlike = ([one, ...around]: readonly Node[], [other, ...others]: readonly Node[]): boolean =>
  one?.name === other?.name && around.slice(0, ROW - 1).some((node) => others.slice(0, ROW - 1).includes(node))

const areNear = (one: Vec2, other: Vec2): boolean => Math.hypot(one.x - other.x, one.y - other.y) <= THUMB

export class Unread {
  /** until when nodes and all in them take no tap */
  private readonly heldOff = new WeakMap<Node, number>()
  /** when parts of a view that was open already were first drawn */
  private readonly seen = new WeakMap<Node, number>()
  /** controls that lead back: a player who taps on leaves one view after the other */
  private readonly waysOut = new WeakSet<Node>()
  /**
   * nodes that appear by themselves over controls that the player may be tapping, and go again, with the time since when they
   * are there
   */
  private readonly notices = new WeakMap<Node, number>()
  /** the dark around windows, which closes them: since when it is there */
  private readonly grounds = new WeakMap<Node, number>()
  /** the last touches, the newest at the end */
  private touches: readonly Touch[] = []

  constructor(private readonly now: () => number) {}

  holdOff(node: Node, milliseconds: number): void {
    this.heldOff.set(node, this.now() + milliseconds)
  }

  addWayOut(node: Node): void {
    this.waysOut.add(node)
  }

  addNotice(node: Node): void {
    this.notices.set(node, this.now())
  }

  addGround(node: Node): void {
    this.grounds.set(node, this.now())
  }

  /** A player who taps on at a place, or has just come there, means the control below the notice. */
  isPassedBy(path: readonly Node[], place: Vec2): boolean {
    const notice = path.find((node) => this.notices.has(node))
    if (!notice) {
      return false
    }
    const now = this.now()
    return (
      now - (this.notices.get(notice) ?? 0) < UNREAD ||
      this.touchesNear(place).some(
        (one) => now - one.time <= REMEMBERED && (one.isUnread || !one.path.includes(notice)),
      )
    )
  }

  private touchesNear(place: Vec2): Touch[] {
    return this.touches.filter((one) => areNear(one, place))
  }

  /** A tap on this control does something else from now on: a player who has just tapped it hasn't read that yet. */
  renew(node: Node): void {
    const revealed = this.now()
    this.touches = this.touches.map((one) => (one.path.includes(node) ? { ...one, path: [], revealed } : one))
  }

  /**
   * Notes the time at which nodes appear: those that were switched on since the last frame, and those below a node that has
   * gone.
   */
  look(): void {
    const now = this.now()
    for (const node of frame.appeared) {
      this.seen.set(node, now)
    }
    frame.appeared.clear()
    frame.left.clear()
    if (this.touches[0] && now - this.touches[0].time > REMEMBERED) {
      this.touches = this.touches.filter(({ time }) => now - time <= REMEMBERED)
    }
    for (const touch of this.touches) {
      if (touch.revealed === LYING && !touch.path[0]?.activeInHierarchy) {
        touch.revealed = now
      }
    }
  }

  /** `isEarly`: the control doesn't take a tap yet. A player who has moved there for it was only hasty. */
  touched(place: Vec2, path: readonly Node[], isEarly: boolean): void {
    const time = this.now()
    const isHasty = isEarly && !this.touches.some((one) => !one.isHasty && areNear(one, place))
    const isUnread = isEarly && !isHasty
    const { x, y } = place
    this.touches = [...this.touches, { x, y, time, isHasty, isUnread, path, revealed: LYING }]
  }

  /** a player who comes back begins anew */
  forgetTouches(): void {
    this.touches = []
  }

  /** milliseconds until a tap at that place is meant for the node there, which lies in all those of the path */
  waitFor(path: readonly Node[], place: Vec2): number {
    this.look()
    const ends = path.map((node) =>
      Math.max(this.heldOff.get(node) ?? 0, this.readAt(this.seen.get(node) ?? Number.NEGATIVE_INFINITY, place)),
    )
    const end = Math.max(0, this.restedAt(path, place), this.calmAt(path[0], place), ...ends)
    return Math.max(0, Math.round(end - this.now()))
  }

  /**
   * A player who was tapping on when a window came, such as to skip an animation, has seen it once his finger has rested, or
   * after a while.
   */
  private calmAt(ground: Node | undefined, place: Vec2): number {
    const since = ground && this.grounds.get(ground)
    if (since === undefined) {
      return 0
    }
    const near = this.touchesNear(place)
    const latest = near.at(-1)
    const [last, before] = near.filter(({ time }) => time <= since).reverse()
    const isTapping = !!last && !!before && since - last.time < RESTED && last.time - before.time < RESTED
    return latest && isTapping && !this.isLeaving(last) && !this.isLeaving(latest)
      ? Math.min(latest.time + RESTED, since + LOOKED_AT)
      : 0
  }

  private isLeaving({ path, isUnread }: Touch): boolean {
    return !isUnread && path.some((node) => this.waysOut.has(node) || this.grounds.has(node))
  }

  /**
   * A control under a finger has gone: the button that lies there now takes a tap a moment later. One that may cost something
   * takes none before the finger has rested.
   */
  private restedAt(path: readonly Node[], place: Vec2): number {
    const buttons = path.flatMap((node) => buttonIn(node) ?? [])
    if (buttons.length === 0 || path.some((node) => this.waysOut.has(node))) {
      return 0
    }
    const near = this.touchesNear(place)
    const revealed = Math.max(...near.filter((one) => !areAlike(one.path, path)).map((one) => one.revealed), LYING)
    const rested = Math.max(revealed, ...near.filter(({ isUnread }) => isUnread).map(({ time }) => time)) + RESTED
    if (rested <= this.now()) {
      return 0
    }
    return buttons.some(({ mustBeRead }) => mustBeRead) ? rested : revealed + UNREAD
  }

  /** A player who has opened the control by a tap elsewhere, such as one on a tab, means it as soon as his finger is there. */
  private readAt(seen: number, place: Vec2): number {
    const lately = this.touches.filter(({ time }) => seen - time < 2 * UNREAD)
    const last = lately.at(-1)
    const isSought = last !== undefined && seen - last.time < UNREAD && !lately.some((one) => areNear(one, place))
    return isSought ? Math.min(seen + UNREAD, last.time + ON_THE_WAY) : seen + UNREAD
  }
}
