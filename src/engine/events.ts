import { problems } from './problems'

// biome-ignore lint/suspicious/noExplicitAny: every event has arguments of its own
export type Callback = (...args: any[]) => unknown

interface Listener {
  readonly fn: Callback
  readonly target: unknown
  readonly once: boolean
  readonly capture: boolean
  gone: boolean
}

function isDestroyed(target: unknown): boolean {
  return (target as { isValid?: boolean } | null | undefined)?.isValid === false
}

export class Emitter {
  /** lists are replaced, never changed, so that a delivery under way keeps its own */
  private listeners: Map<string, readonly Listener[]> | null = null

  get hasListeners(): boolean {
    return this.listeners !== null
  }

  on(event: string, fn: Callback, target?: unknown, capture = false): void {
    this.listen({ fn, target, once: false, capture, gone: false }, event)
  }

  once(event: string, fn: Callback, target?: unknown, capture = false): void {
    this.listen({ fn, target, once: true, capture, gone: false }, event)
  }

  /** without a target all registrations of the function go, without a function all of the event */
  off(event: string, fn?: Callback, target?: unknown): void {
    this.remove(event, (one) => (fn === undefined || one.fn === fn) && (target === undefined || one.target === target))
  }

  offTarget(target: unknown): void {
    for (const event of [...(this.listeners?.keys() ?? [])]) {
      this.remove(event, (one) => one.target === target)
    }
  }

  offAll(): void {
    for (const event of [...(this.listeners?.keys() ?? [])]) {
      this.remove(event, () => true)
    }
  }

  emit(event: string, ...args: unknown[]): void {
    this.deliver(event, false, args)
  }

  has(event: string, fn?: Callback, target?: unknown): boolean {
    const list = this.listeners?.get(event)
    return (
      list?.some((one) => (fn === undefined || one.fn === fn) && (target === undefined || one.target === target)) ??
      false
    )
  }

  /** how many listeners there are, of one event or of all */
  listenerCount(event?: string): number {
    if (event !== undefined) {
      return this.listeners?.get(event)?.length ?? 0
    }
    let count = 0
    for (const list of this.listeners?.values() ?? []) {
      count += list.length
    }
    return count
  }

  /** to those of one phase: on the way down to the target, or at the target and back up */
  deliver(event: string, capture: boolean, args: unknown[]): void {
    const list = this.listeners?.get(event)
    if (list === undefined) {
      return
    }
    for (const one of list) {
      if (one.gone || one.capture !== capture) {
        continue
      }
      const isLate = isDestroyed(one.target)
      if (one.once || isLate) {
        this.remove(event, (other) => other === one)
      }
      if (!isLate) {
        try {
          one.fn.apply(one.target, args)
        } catch (error) {
          problems.report(error, `event ${event}`)
        }
      }
    }
  }

  private listen(listener: Listener, event: string): void {
    this.listeners ??= new Map()
    const list = this.listeners.get(event) ?? []
    const isKnown = list.some(
      (one) => one.fn === listener.fn && one.target === listener.target && one.capture === listener.capture,
    )
    if (!isKnown) {
      this.listeners.set(event, [...list, listener])
    }
  }

  private remove(event: string, matches: (listener: Listener) => boolean): void {
    const list = this.listeners?.get(event)
    if (list === undefined) {
      return
    }
    const rest = list.filter((one) => !matches(one))
    for (const one of list) {
      one.gone ||= !rest.includes(one)
    }
    if (rest.length > 0) {
      this.listeners?.set(event, rest)
    } else {
      this.listeners?.delete(event)
      this.listeners = this.listeners?.size === 0 ? null : this.listeners
    }
  }
}
