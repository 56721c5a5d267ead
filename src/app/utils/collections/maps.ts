// Part of the toolbox: nothing in the game uses it.
import { getClassName } from '../Functions'

/** A map that also keeps its values as a list. */
export class Collection<K, V> extends Map<K, V> {
  readonly array: V[] = []

  constructor(entries: Iterable<readonly [K, V]> = []) {
    super()
    for (const [key, value] of entries) {
      this.set(key, value)
    }
  }

  override set(key: K, value: V): this {
    if (this.has(key)) {
      this.array[this.array.indexOf(this.get(key) as V)] = value
    } else {
      this.array.push(value)
    }
    return super.set(key, value)
  }

  override delete(key: K): boolean {
    if (!this.has(key)) {
      return false
    }
    this.array.splice(this.array.indexOf(this.get(key) as V), 1)
    return super.delete(key)
  }

  override clear(): void {
    this.array.length = 0
    super.clear()
  }
}

interface Identified {
  uuid?: string
}

/** Keyed by identity: objects get a `uuid` of their own when they lack one. @public */
export class HashMap<K, V> {
  private readonly entries = new Map<string, V>()

  put(key: K, value: V): void {
    this.entries.set(identityOf(key), value)
  }

  get(key: K): V | undefined {
    return this.entries.get(identityOf(key))
  }

  remove(key: K): V | undefined {
    const removed = this.get(key)
    this.entries.delete(identityOf(key))
    return removed
  }

  containsKey(key: K): boolean {
    return this.entries.has(identityOf(key))
  }

  contains(value: V): boolean {
    return this.values().includes(value)
  }

  /** @public */
  containsValue(value: V): boolean {
    return this.contains(value)
  }

  values(): V[] {
    return [...this.entries.values()]
  }

  keys(): string[] {
    return [...this.entries.keys()]
  }

  isEmpty(): boolean {
    return this.entries.size === 0
  }

  size(): number {
    return this.entries.size
  }

  clear(): void {
    this.entries.clear()
  }
}

function identityOf(key: unknown): string {
  if (typeof key === 'function') {
    return getClassName(key)
  }
  if (typeof key !== 'object' || key === null) {
    return String(key)
  }
  const object = key as Identified
  object.uuid ??= crypto.randomUUID()
  return object.uuid
}
