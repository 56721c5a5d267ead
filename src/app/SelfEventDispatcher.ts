import { Listeners } from '../framework/listeners'

// biome-ignore lint/suspicious/noExplicitAny: each type of event has its own arguments
type SelfListener = (type: string, args: any[]) => void

/** For objects that carry listeners of their own. */
export class SelfEventDispatcher {
  private readonly listeners = new Listeners<SelfListener>()

  addEventListener(type: string, listener: SelfListener, target?: unknown): void {
    if (!this.hasEventListener(type, listener, target)) {
      this.listeners.add(type, listener, target)
    }
  }

  hasEventListener(type: string, listener: SelfListener, target?: unknown): boolean {
    return this.listeners.has(type, listener, target)
  }

  removeEventListener(type: string, listener?: SelfListener | null, target?: unknown): void {
    this.listeners.remove(type, listener, target)
  }

  /** Listeners get the further arguments as one list. */
  dispatchEvent(type: string, ...args: unknown[]): void {
    for (const { listener, target } of this.listeners.of(type)) {
      listener.call(target, type, args)
    }
  }

  destroy(): void {
    this.listeners.clear()
  }
}
