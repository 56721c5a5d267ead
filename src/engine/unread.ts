// What has just come is no aim yet: a finger that taps there meant what lay there before.
import { frame } from './frame'
import type { Vec2 } from './math'
import type { Node } from './node'

/** milliseconds in which nobody has read what has come, also not who taps with a second thumb */
export const UNREAD = 400
/** milliseconds that a finger needs to get from one control to another */
const ON_THE_WAY = 200
/** as broad as a thumb: touches that lie nearer are at the same place */
const THUMB = 120

export class Unread {
  /** until when nodes and all in them take no tap */
  private readonly heldOff = new WeakMap<Node, number>()
  /** when parts of what was open already were first seen */
  private readonly seen = new WeakMap<Node, number>()
  /** the last touches, the newest at the end */
  private touches: readonly (Vec2 & { time: number })[] = []

  constructor(private readonly now: () => number) {}

  holdOff(node: Node, milliseconds: number): void {
    this.heldOff.set(node, this.now() + milliseconds)
  }

  /** Whatever was switched on since the last frame is seen from now on. */
  look(): void {
    for (const node of frame.appeared) {
      this.seen.set(node, this.now())
    }
    frame.appeared.clear()
    frame.left.clear()
  }

  touched({ x, y }: Vec2): void {
    const time = this.now()
    this.touches = [...this.touches.filter((one) => time - one.time < 2 * UNREAD), { x, y, time }]
  }

  /** milliseconds until a tap at that place is meant for the node there, which lies in all those of the path */
  waitFor(path: readonly Node[], place: Vec2): number {
    this.look()
    const ends = path.map((node) =>
      Math.max(this.heldOff.get(node) ?? 0, this.readAt(this.seen.get(node) ?? Number.NEGATIVE_INFINITY, place)),
    )
    return Math.max(0, Math.round(Math.max(0, ...ends) - this.now()))
  }

  /** Who has brought it up by a tap elsewhere, such as one on a tab, aims as soon as his finger is there. */
  private readAt(seen: number, { x, y }: Vec2): number {
    const last = this.touches.at(-1)
    const isSought =
      last !== undefined &&
      seen - last.time < UNREAD &&
      this.touches.every((one) => Math.hypot(x - one.x, y - one.y) > THUMB)
    return isSought ? Math.min(seen + UNREAD, last.time + ON_THE_WAY) : seen + UNREAD
  }
}
