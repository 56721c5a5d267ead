/*
 * Links a manager to its adapter and gives it a private emitter, which on, off and emit wrap.
 * internal_create has to come before internal_init, so that onInit can already use the adapter.
 */
import { Emitter } from '../../../../engine'
import type { ScrollAdapter } from './ScrollAdapter'

type Listener = (...args: never[]) => unknown

/** One concern of a scroll adapter, with events of its own. */
export abstract class Manager<A extends ScrollAdapter = ScrollAdapter> {
  protected readonly events = new Emitter()
  adapter!: A

  internal_create(adapter: A): this {
    this.adapter = adapter
    return this
  }

  internal_init(): void {
    this.onInit()
  }

  protected onInit(): void {}

  on(event: string | number, listener: Listener, target?: unknown): void {
    // Events are keyed by their text, so 1 and '1' are the same event.
    this.events.on(String(event), listener, target)
  }

  off(event: string | number, listener?: Listener, target?: unknown): void {
    this.events.off(String(event), listener, target)
  }

  emit(event: string | number, ...args: unknown[]): void {
    this.events.emit(String(event), ...args)
  }

  /** removes all listeners */
  forget(): void {
    this.events.offAll()
  }
}
