import { type Listener, MessageChannel, messages } from '../framework/messages'
import { aside } from './reads'
import type { EventData, EventName, GameEvents } from './registry'

export type EventListener<K extends EventName> = (event: string, data: GameEvents[K]) => void

/** A channel whose events are numbers: message ids or red-dot ids. */
export class IdChannel {
  private readonly channel: MessageChannel

  /** `name`: the kind of its events, for the log */
  constructor(name: string) {
    this.channel = new MessageChannel(name)
  }

  on(id: number | string, listener: Listener, target?: unknown): void {
    this.channel.on(String(id), listener, target)
  }

  once(id: number | string, listener: Listener, target?: unknown): void {
    this.channel.once(String(id), listener, target)
  }

  off(id: number | string, listener?: Listener | null, target?: unknown): void {
    this.channel.off(String(id), listener, target)
  }

  has(id: number | string, listener: Listener, target?: unknown): boolean {
    return this.channel.has(String(id), listener, target)
  }

  dispatchEvent(id: number | string, data: unknown = null): void {
    aside(() => this.channel.dispatchEvent(String(id), data))
  }
}

/** The event hub: how parts of the client tell each other that something happened. */
export class GmsMgr {
  /** message id -> handlers of proxies */
  static readonly proxy = new IdChannel('message')
  /** red-dot id -> badges */
  static readonly rd = new IdChannel('badge')

  static on<K extends EventName>(event: K, listener: EventListener<K>, target?: unknown): void {
    messages.on(event as string, listener, target)
  }

  static once<K extends EventName>(event: K, listener: EventListener<K>, target?: unknown): void {
    messages.once(event as string, listener, target)
  }

  static off<K extends EventName>(event: K, listener?: EventListener<K> | null, target?: unknown): void {
    messages.off(event as string, listener, target)
  }

  static has<K extends EventName>(event: K, listener: EventListener<K>, target?: unknown): boolean {
    return messages.has(event as string, listener, target)
  }

  static hears(event: EventName): boolean {
    return messages.hears(event as string)
  }

  static dispatchEvent<K extends EventName>(event: K, ...data: EventData<K>): void {
    aside(() => messages.dispatchEvent(event as string, data[0]))
  }
}
