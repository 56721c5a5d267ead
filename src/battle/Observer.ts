import { BattleEvent, type EventArgs, type EventId } from './FightEvent'

type Handler = (event: EventId, a: unknown, b: unknown, c: unknown, d: unknown) => void

interface Entry {
  callFun: Handler
  callThis: object
}

/** Listeners with a lower order run first. */
interface Ordered {
  readonly order: number
}

/** The entries of one order key, in the order they were added. */
interface Bucket extends Ordered {
  readonly entries: Entry[]
}

/**
 * The listeners of one priority. Lists of levels and buckets are replaced, never changed, when a new one comes in:
 * a dispatch that is under way keeps walking the list that it took.
 */
interface Level extends Ordered {
  buckets: readonly Bucket[]
}

const DEFAULT_PRIORITY = 99

/** Where each event's listeners stand. Event 0 is never raised: some effects wait for none. */
const PLACES = new Uint8Array(BattleEvent.BATTLE_AFTER + 1)
const EVENTS = Object.values(BattleEvent)
EVENTS.forEach((event, at) => {
  PLACES[event] = at + 1
})
const NO_LISTENERS: readonly undefined[] = new Array(EVENTS.length + 1).fill(undefined)
const placeOf = (event: EventId): number => PLACES[event] as number

/** Sorts listeners of the same priority; those without a key of their own come first. */
const orderKeyOf = (target: { get_order_key?(): number }): number => target.get_order_key?.() ?? 1

function ofOrder<T extends Ordered>(list: readonly T[] | undefined, order: number): T | undefined {
  for (const one of list ?? []) {
    if (one.order === order) {
      return one
    }
  }
  return undefined
}

/** A list with one more, in its place. */
function joinedBy<T extends Ordered>(list: readonly T[], one: T): readonly T[] {
  if (list.length === 0) {
    return [one]
  }
  const joined = [...list, one]
  let at = list.length
  for (; at > 0 && (list[at - 1] as T).order > one.order; at--) {
    joined[at] = list[at - 1] as T
  }
  joined[at] = one
  return joined
}

/**
 * A source of battle events. Listeners run by ascending priority, then order key, then registration.
 * Entries are walked by index over the live list: one that is appended meanwhile still runs, and removing
 * the current one or one before it makes the walk skip its successor. Replays depend on exactly that.
 */
export class Observer {
  private _listeners: (readonly Level[] | undefined)[] | undefined = undefined
  /** A bit for each event that was ever listened to; those that are 32 apart share theirs. */
  private marks = 0

  addEventListener(event: EventId, handler: Handler, target: object, priority = DEFAULT_PRIORITY): void {
    this._listeners ??= NO_LISTENERS.slice()
    this.marks |= 1 << event
    const entry = { callFun: handler, callThis: target }
    const order = orderKeyOf(target)
    const levels = this._listeners[placeOf(event)] ?? []
    const level = ofOrder(levels, priority)
    const bucket = ofOrder(level?.buckets, order)
    if (bucket) {
      bucket.entries.push(entry)
    } else if (level) {
      level.buckets = joinedBy(level.buckets, { order, entries: [entry] })
    } else {
      const fresh: Level = { order: priority, buckets: [{ order, entries: [entry] }] }
      this._listeners[placeOf(event)] = joinedBy(levels, fresh)
    }
  }

  /** Removes one entry of the listener; any of its handlers when none is named. */
  removeEventListener(event: EventId, handler: Handler | undefined, target: object, priority = DEFAULT_PRIORITY): void {
    const level = ofOrder(this._listeners?.[placeOf(event)], priority)
    const entries = ofOrder(level?.buckets, orderKeyOf(target))?.entries
    const at = entries
      ? entries.findIndex((entry) => entry.callThis === target && (!handler || entry.callFun === handler))
      : -1
    if (at >= 0) {
      entries?.splice(at, 1)
    }
  }

  dispatchEvent<E extends EventId>(event: E, ...args: EventArgs[E]): void
  dispatchEvent(event: EventId, a?: unknown, b?: unknown, c?: unknown, d?: unknown): void {
    // most events have no listener, which this test finds out quickly
    if ((this.marks & (1 << event)) !== 0) {
      this.raise(event, a, b, c, d)
    }
  }

  destroy(): void {
    this._listeners = undefined
    this.marks = 0
  }

  private raise(event: EventId, a: unknown, b: unknown, c: unknown, d: unknown): void {
    for (const level of this._listeners?.[placeOf(event)] ?? []) {
      for (const { entries } of level.buckets) {
        for (let at = 0; at < entries.length; at++) {
          const entry = entries[at] as Entry
          entry.callFun.call(entry.callThis, event, a, b, c, d)
        }
      }
    }
  }
}
