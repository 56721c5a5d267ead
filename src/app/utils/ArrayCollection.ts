import { log } from '../../framework/log'
import { SelfEventDispatcher } from '../SelfEventDispatcher'
import { copyData } from './Functions'

export const CollectionEvent = {
  CollectionEvent_RESET: 'CollectionEvent_RESET',
  CollectionEvent_REFRESH: 'CollectionEvent_REFRESH',
  CollectionEvent_ADD: 'CollectionEvent_ADD',
  CollectionEvent_UPDATE: 'CollectionEvent_UPDATE',
  CollectionEvent_REMOVE: 'CollectionEvent_REMOVE',
  CollectionEvent_REPLACE: 'CollectionEvent_REPLACE',
  CollectionEvent_REMOVEALL: 'CollectionEvent_REMOVEALL',
} as const

/** A list that tells its changes to the control that shows it. */
// biome-ignore lint/suspicious/noExplicitAny: cells know the type of their elements
export class ArrayCollection<T = any> extends SelfEventDispatcher {
  private list: T[]

  constructor(list?: readonly T[] | null) {
    super()
    this.list = [...(list ?? [])]
  }

  get source(): T[] {
    return this.list
  }

  /** Takes a deep copy. */
  set source(list: readonly T[] | null | undefined) {
    this.list = copyData([...(list ?? [])])
    this.dispatchEvent(CollectionEvent.CollectionEvent_RESET)
  }

  get length(): number {
    return this.list.length
  }

  /** Takes over the very list. */
  replaceAll(list: T[] = []): void {
    this.list = list
    this.refresh()
  }

  refresh(): void {
    this.dispatchEvent(CollectionEvent.CollectionEvent_REFRESH)
  }

  /** @public */
  addItem(item: T): void {
    this.addItemAt(item, this.list.length)
  }

  addItemAt(item: T, index: number): void {
    if (this.isWithin(index, this.list.length)) {
      this.list.splice(index, 0, item)
      this.dispatchEvent(CollectionEvent.CollectionEvent_ADD, index, item)
    }
  }

  /** @public */
  itemUpdated(item: T): void {
    const index = this.getItemIndex(item)
    if (index >= 0) {
      this.dispatchEvent(CollectionEvent.CollectionEvent_UPDATE, index, item)
    }
  }

  removeItemAt(index: number): T | undefined {
    if (!this.isWithin(index, this.list.length - 1)) {
      return undefined
    }
    const [removed] = this.list.splice(index, 1)
    this.dispatchEvent(CollectionEvent.CollectionEvent_REMOVE, index, removed)
    return removed
  }

  replaceItemAt(item: T, index: number): T | undefined {
    if (!this.isWithin(index, this.list.length - 1)) {
      return undefined
    }
    const [previous] = this.list.splice(index, 1, item)
    this.dispatchEvent(CollectionEvent.CollectionEvent_REPLACE, index, item, previous)
    return previous
  }

  removeAll(): void {
    // not emptied in place: after replaceAll the list may belong to someone else
    const removed = this.list
    this.list = []
    this.dispatchEvent(CollectionEvent.CollectionEvent_REMOVE, 0, 0, removed)
  }

  getItemAt(index: number): T | undefined {
    return this.list[index]
  }

  getItemIndex(item: T): number {
    return this.list.indexOf(item)
  }

  /** All events that the collection raises. */
  addEventListenerAll(handler: Parameters<SelfEventDispatcher['addEventListener']>[1], target?: unknown): void {
    const { CollectionEvent_REMOVEALL: _unused, ...raised } = CollectionEvent
    for (const type of Object.values(raised)) {
      this.addEventListener(type, handler, target)
    }
  }

  private isWithin(index: number, last: number): boolean {
    const within = index >= 0 && index <= last
    if (!within) {
      log.engine.error('索引比0小或者比最大长度要大')
    }
    return within
  }
}
