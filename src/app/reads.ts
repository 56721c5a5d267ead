// What a drawing or a badge has looked at, so that it is worked out anew when that changes, without a list of events.
import { storage } from '../framework/storage'

/**
 * an item by its code, pieces of a kind that come and go, a module's values as its id below zero, a thing itself, or
 * whatever else has a name
 */
export type Fact = number | string | object
export const TODAY: Fact = 'day'
/** for whoever asks what time it is: told once a minute */
export const MINUTE: Fact = 'minute'
export const moduleFact = (id: number): Fact => -id

let reading: Set<Fact> | null = null
/** whoever asks the server follows only what he heeds: the answer itself would make him ask again */
let asking: Set<Fact> | null = null
const readers = new Set<Reader>()
/** things that somebody has looked at: most never are, and change often */
const watched = new WeakSet<object>()
/** things that stand for something else each time */
const passing = new WeakSet<object>()

/** Whoever tells a fact says so here. */
export function looked(at: Fact): void {
  reading?.add(at)
}

/** The same for one value of a module. */
export function lookedAtValue(id: number, key: number): void {
  reading?.add(valueFact(id, key))
}

/** The same for the inside of a thing. */
export function lookedInto(thing: object): void {
  if (reading && !passing.has(thing)) {
    reading.add(thing)
    watched.add(thing)
  }
}

/** For who asks the server: he asks again when this changes. */
export function heed<Value>(read: () => Value): Value {
  const outer = reading
  reading ??= asking
  try {
    return read()
  } finally {
    reading = outer
  }
}

/** A drawing is at work: it may run again at any moment. */
export const isDrawing = (): boolean => reading !== null

/** Nobody follows it: it is filled anew for each question. */
export function leaveOut(thing: object): void {
  passing.add(thing)
}

const valueFact = (id: number, key: number): Fact => `${id} ${key}`

/** Runs some work, and tells `onChange` whenever something changes that it has looked at since its last run. */
export class Reader {
  private seen: Set<Fact> = new Set()

  constructor(
    private readonly onChange: () => void,
    private readonly isAsking = false,
  ) {}

  run(work: () => void): void {
    this.seen = new Set([TODAY])
    readers.add(this)
    this.goOn(work)
  }

  /** A part of the same work that comes later. */
  goOn(work: () => void): void {
    const outer = [reading, asking] as const
    ;[reading, asking] = this.isAsking ? [null, this.seen] : [this.seen, null]
    try {
      work()
    } finally {
      ;[reading, asking] = outer
    }
  }

  end(): void {
    readers.delete(this)
  }

  /** What the work itself changes is no news to it. */
  hear(fact: Fact): void {
    if (reading !== this.seen && asking !== this.seen && this.seen.has(fact)) {
      aside(this.onChange)
    }
  }
}

/** For tests: whoever has looked at anything hears no more of it. */
export function forgetReaders(): void {
  readers.clear()
}

/** What others do about it is no part of the work that has told them, nor is what was made for a moment. */
export function aside<T>(work: () => T): T {
  const outer = [reading, asking] as const
  ;[reading, asking] = [null, null]
  try {
    return work()
  } finally {
    ;[reading, asking] = outer
  }
}

/** Tells all that have looked at it. */
export function changed(fact: Fact): void {
  for (const reader of readers) {
    reader.hear(fact)
  }
}

export function insideChanged(thing: object): void {
  if (watched.has(thing)) {
    changed(thing)
  }
}

export function valueChanged(id: number, key: number): void {
  changed(valueFact(id, key))
  changed(moduleFact(id))
}

storage.onRead = (key) => looked(`stored ${key}`)
storage.onChange = (key) => changed(`stored ${key}`)

/** What a model knows by key: whoever has looked into it hears of every change. */
export class KnownMap<Key, Value> extends Map<Key, Value> {
  override get(key: Key): Value | undefined {
    lookedInto(this)
    return super.get(key)
  }

  override has(key: Key): boolean {
    lookedInto(this)
    return super.has(key)
  }

  override get size(): number {
    lookedInto(this)
    return super.size
  }

  override entries(): MapIterator<[Key, Value]> {
    lookedInto(this)
    return super.entries()
  }

  override keys(): MapIterator<Key> {
    lookedInto(this)
    return super.keys()
  }

  override values(): MapIterator<Value> {
    lookedInto(this)
    return super.values()
  }

  override [Symbol.iterator](): MapIterator<[Key, Value]> {
    return this.entries()
  }

  override forEach(visit: (value: Value, key: Key, map: Map<Key, Value>) => void, target?: unknown): void {
    lookedInto(this)
    super.forEach(visit, target)
  }

  override set(key: Key, value: Value): this {
    const isOther = super.get(key) !== value
    super.set(key, followInside(value))
    if (isOther) {
      insideChanged(this)
    }
    return this
  }

  override delete(key: Key): boolean {
    const isGone = super.delete(key)
    if (isGone) {
      insideChanged(this)
    }
    return isGone
  }

  override clear(): void {
    super.clear()
    insideChanged(this)
  }
}

/** What a model was told last, as a whole. */
export class Known<Value> {
  constructor(private told: Value) {}

  get value(): Value {
    lookedInto(this)
    return this.told
  }

  set value(value: Value) {
    const isOther = value !== this.told
    this.told = value
    if (isOther) {
      insideChanged(this)
    }
  }
}

/** The same for a set. */
export class KnownSet<Value> extends Set<Value> {
  override has(value: Value): boolean {
    lookedInto(this)
    return super.has(value)
  }

  override get size(): number {
    lookedInto(this)
    return super.size
  }

  override values(): SetIterator<Value> {
    lookedInto(this)
    return super.values()
  }

  override keys(): SetIterator<Value> {
    return this.values()
  }

  override entries(): SetIterator<[Value, Value]> {
    lookedInto(this)
    return super.entries()
  }

  override [Symbol.iterator](): SetIterator<Value> {
    return this.values()
  }

  override forEach(visit: (value: Value, again: Value, set: Set<Value>) => void, target?: unknown): void {
    lookedInto(this)
    super.forEach(visit, target)
  }

  override add(value: Value): this {
    const isOther = !super.has(value)
    super.add(value)
    if (isOther) {
      insideChanged(this)
    }
    return this
  }

  override delete(value: Value): boolean {
    const isGone = super.delete(value)
    if (isGone) {
      insideChanged(this)
    }
    return isGone
  }

  override clear(): void {
    super.clear()
    insideChanged(this)
  }
}

/** Maps, sets and maps of them tell what changes in them; each stays the same thing for whoever has it already. */
function followInside<Value>(value: Value): Value {
  const kind = value && Object.getPrototypeOf(value)
  if (kind === Map.prototype) {
    Object.setPrototypeOf(value, KnownMap.prototype)
    for (const one of (value as Map<unknown, unknown>).values()) {
      followInside(one)
    }
  } else if (kind === Set.prototype) {
    Object.setPrototypeOf(value, KnownSet.prototype)
  }
  return value
}

const isRecord = (value: unknown): value is object =>
  Boolean(value) && Object.getPrototypeOf(value) === Object.prototype

/**
 * Whoever looks at a field of this thing hears when it gets another value, and when the map or set that it holds
 * does; so it is with the fields of a record that it begins with. Lists and other records are replaced as a whole.
 */
export function followFields<Thing extends object>(thing: Thing): Thing {
  for (const [name, { value, writable }] of Object.entries(Object.getOwnPropertyDescriptors(thing))) {
    if (writable && typeof value !== 'function') {
      const field = new Known<unknown>(followInside(value))
      Object.defineProperty(thing, name, {
        get: () => field.value,
        set: (next) => {
          field.value = followInside(next)
        },
        enumerable: true,
        configurable: true,
      })
      if (isRecord(value)) {
        followFields(value)
      }
    }
  }
  return thing
}
