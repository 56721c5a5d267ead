import { BattleEvent, type EventArgs, type EventId } from './FightEvent'

type Handler = (event: EventId, a: unknown, b: unknown, c: unknown, d: unknown) => void

interface Entry {
  callFun: Handler
  callThis: object
}

/** The entries of one order key, in the order they were added. */
interface Bucket {
  key: number
  entries: Entry[]
}

/**
 * The listeners of one priority. Lists of levels and buckets are replaced, never changed, when a new one comes in:
 * a dispatch that is under way keeps walking the list that it took.
 */
interface Level {
  priority: number
  buckets: readonly Bucket[]
}

const DEFAULT_PRIORITY = 99
const { BATTLE_AFTER, BEFORE_BE_KILL: LAST_OF_UNITS } = BattleEvent

/** BATTLE_AFTER stands far behind the others. Event 0 is never raised: some effects wait for none. */
const slotOf = (event: EventId): number => (event === BATTLE_AFTER ? LAST_OF_UNITS + 1 : event)

/** Sorts listeners of the same priority; those without a key of their own come first. */
const orderKeyOf = (target: { get_order_key?(): number }): number => target.get_order_key?.() ?? 1

/**
 * A source of battle events. Listeners run by ascending priority, then order key, then registration.
 * Entries are walked by index over the live list: one that is appended meanwhile still runs, and removing
 * the current one or one before it makes the walk skip its successor. Replays depend on exactly that.
 */
export class Observer {
  private _listeners: (readonly Level[] | undefined)[] | undefined = undefined

  addEventListener(event: EventId, handler: Handler, target: object, priority = DEFAULT_PRIORITY): void {
    this._listeners ??= []
    const slot = slotOf(event)
    const levels = this._listeners[slot] ?? []
    let level = levels.find((one) => one.priority === priority)
    if (!level) {
      level = { priority, buckets: [] }
      this._listeners[slot] = [...levels, level].sort((a, b) => a.priority - b.priority)
    }
    const key = orderKeyOf(target)
    let bucket = level.buckets.find((one) => one.key === key)
    if (!bucket) {
      bucket = { key, entries: [] }
      level.buckets = [...level.buckets, bucket].sort((a, b) => a.key - b.key)
    }
    bucket.entries.push({ callFun: handler, callThis: target })
  }

  /** Removes one entry of the listener; any of its handlers when none is named. */
  removeEventListener(event: EventId, handler: Handler | undefined, target: object, priority = DEFAULT_PRIORITY): void {
    const levels = this._listeners?.[slotOf(event)]
    const level = levels?.find((one) => one.priority === priority)
    const key = orderKeyOf(target)
    const entries = level?.buckets.find((one) => one.key === key)?.entries
    const at = entries
      ? entries.findIndex((entry) => entry.callThis === target && (!handler || entry.callFun === handler))
      : -1
    if (at >= 0) {
      entries?.splice(at, 1)
    }
  }

  dispatchEvent<E extends EventId>(event: E, ...args: EventArgs[E]): void
  dispatchEvent(event: EventId, a?: unknown, b?: unknown, c?: unknown, d?: unknown): void {
    const levels = this._listeners?.[slotOf(event)]
    if (!levels) {
      return
    }
    for (const level of levels) {
      for (const { entries } of level.buckets) {
        for (let at = 0; at < entries.length; at++) {
          const entry = entries[at] as Entry
          entry.callFun.call(entry.callThis, event, a, b, c, d)
        }
      }
    }
  }

  destroy(): void {
    this._listeners = undefined
  }
}
