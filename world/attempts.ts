import { report } from './report'

/** State that an attempt can roll back. It is saved when the attempt succeeds. */
interface Keepable {
  save(): void
  /** Ends a failed attempt: the state is rolled back, and no code holds any part of it. */
  rest(): void
  /** Returns a function that restores the present state. */
  snapshot(): () => void
}

interface Attempt {
  readonly undo: (() => void)[]
  readonly touched: Set<Keepable>
}

/** Work that the world does without a request. */
export interface Job {
  readonly name: string
  readonly run: () => void
}

/** Transactions over the state of several players: all changes are kept, or none. They can be nested. */
export class Attempts {
  private running: Attempt | null = null
  /** job -> its last error: jobs run every second, and the same error is logged only once */
  private readonly faults = new Map<string, unknown>()

  run(action: () => void): void {
    const outer = this.running
    const own: Attempt = { undo: [], touched: new Set() }
    this.running = own
    try {
      action()
    } catch (error) {
      this.running = null
      for (const undo of own.undo.reverse()) {
        undo()
      }
      for (const kept of outer ? [] : own.touched) {
        kept.rest()
      }
      throw error
    } finally {
      this.running = outer
    }
    for (const kept of own.touched) {
      outer ? outer.touched.add(kept) : kept.save()
    }
    outer?.undo.push(...own.undo)
  }

  /** Runs all jobs in one attempt, since each attempt saves the state that it has changed; after an error one by one. */
  runAll(jobs: readonly Job[]): void {
    try {
      this.run(() => jobs.forEach(({ run }) => void run()))
      for (const { name } of this.faults.size > 0 ? jobs : []) {
        this.faults.delete(name)
      }
    } catch {
      for (const { name, run } of jobs) {
        try {
          this.run(run)
          this.faults.delete(name)
        } catch (error) {
          const known = this.faults.get(name)
          const isNew = String(error) !== String(known)
          const fault = isNew ? error : known
          this.faults.set(name, fault)
          report(name, fault, isNew)
        }
      }
    }
  }

  /** Adds a step that takes back a change, should the attempt fail. */
  onUndo(undo: () => void): void {
    this.running?.undo.push(undo)
  }

  /** Remembers the present state of a record before code can change it. */
  touch(kept: Keepable): void {
    if (this.running && !this.running.touched.has(kept)) {
      this.running.touched.add(kept)
      this.running.undo.push(kept.snapshot())
    }
  }
}

/** Freezes a record that an undo has replaced: code that still holds it would write to a record that is never saved. */
function retire(thing: unknown): void {
  if (typeof thing === 'object' && thing !== null && !Object.isFrozen(thing)) {
    Object.freeze(thing)
    Object.values(thing).forEach(retire)
  }
}

/** Plain JSON that is saved after a change, and rolled back when an attempt fails. */
export class Kept<T> implements Keepable {
  /** code may have changed it since it was saved */
  private isLoose = false

  constructor(
    private readonly attempts: Attempts,
    private current: T,
    private readonly store: (text: string) => void,
    /** the text that was saved last; empty before the first time */
    private saved = '',
  ) {}

  get value(): T {
    this.attempts.touch(this)
    this.isLoose = true
    return this.current
  }

  /** The present state as text, for code that only reads. */
  get text(): string {
    return this.isLoose || !this.saved ? JSON.stringify(this.current) : this.saved
  }

  save(): void {
    const text = JSON.stringify(this.current)
    this.isLoose = false
    if (text !== this.saved) {
      this.saved = text
      this.store(text)
    }
  }

  rest(): void {
    this.isLoose = JSON.stringify(this.current) !== this.saved
  }

  snapshot(): () => void {
    const before = this.text
    return () => {
      if (JSON.stringify(this.current) !== before) {
        retire(this.current)
        this.current = JSON.parse(before)
      }
    }
  }
}

/** A record whose fields can be read and not changed. */
export type Facts<T> = T extends object ? { readonly [Key in keyof T]: Facts<T[Key]> } : T

type Fields = { [name: string]: unknown }

/** the proxy that shows a record -> the record itself */
const shown = new WeakMap<object, object>()

/** Shows a record through a proxy. `reach` is called before code reads a part that it can change, and gives the proxy for that part; it is also called at each change. */
function watched<T extends object>(record: T, reach: (name: string, part?: object) => unknown): T {
  const view = new Proxy(record, {
    get(fields, name) {
      const part: unknown = Reflect.get(fields, name)
      // a plain value changes only by being set
      return typeof part === 'object' && part !== null && typeof name === 'string' ? reach(name, part) : part
    },
    set(fields, name, part) {
      if (Object.isFrozen(fields)) {
        throw new TypeError(`${String(name)} is written to a record that a refusal has replaced: ask for it again`)
      }
      reach(String(name))
      return Reflect.set(fields, name, shown.get(part) ?? part)
    },
    deleteProperty(fields, name) {
      reach(String(name))
      return Reflect.deleteProperty(fields, name)
    },
  })
  shown.set(view, record)
  return view
}

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** A record within the record, with the last text of each of its parts. */
interface Inner {
  readonly record: object
  readonly texts: Map<string, string>
}

/**
 * The same for a record of many fields: only fields that code has reached for are written out anew, and of records in
 * them only such parts. Code must not keep a part from one attempt to the next: its changes would not be noticed.
 */
export class KeptFields<T extends object> implements Keepable {
  readonly value: T
  /** field -> its last text */
  private texts = new Map<string, string>()
  /** an undo may need these texts: they are copied before they change */
  private areTextsKept = false
  /** fields that code may have changed since they were saved, and which parts of them; null: all */
  private readonly loose = new Map<string, Set<string> | null>()
  private readonly inner = new Map<string, Inner>()
  /** field -> the proxy that shows its record */
  private readonly views = new Map<string, object>()
  private isWritten = false
  /** nothing has changed since it was saved */
  private isSaved = false
  /** the last text of the whole record; empty when a field has changed since */
  private whole = ''
  /** a new object after each change */
  private present = {}

  constructor(
    private readonly attempts: Attempts,
    private readonly current: T,
    /** `write` gives the whole record as text */
    private readonly store: (write: () => string) => void,
  ) {
    this.value = watched(current, (name, field) => {
      if (isRecord(field)) {
        return this.viewOf(name, field)
      }
      this.attempts.touch(this)
      this.loose.set(name, null)
      return field
    })
  }

  private viewOf(name: string, record: object): object {
    const known = this.views.get(name)
    if (known && shown.get(known) === record) {
      return known
    }
    const view = watched(record, (part, value) => {
      this.attempts.touch(this)
      const parts = this.loose.has(name) ? this.loose.get(name) : new Set<string>()
      this.loose.set(name, parts?.add(part) ?? null)
      return value
    })
    this.views.set(name, view)
    return view
  }

  /** The present state, for code that only reads: no text is needed for that. */
  get facts(): Facts<T> {
    return this.current as Facts<T>
  }

  /** The same object again means that nothing has changed. */
  get mark(): object {
    this.writeOut()
    return this.present
  }

  /** The present text of each field. Later changes make another map, so this one can be kept. */
  get written(): ReadonlyMap<string, string> {
    this.writeOut()
    this.areTextsKept = true
    return this.texts
  }

  get text(): string {
    this.writeOut()
    this.whole ||= `{${[...this.texts].map(([name, text]) => `${JSON.stringify(name)}:${text}`).join()}}`
    return this.whole
  }

  private writeOut(): void {
    const names = this.isWritten ? this.loose.keys() : Object.keys(this.current)
    this.isWritten = true
    for (const name of names) {
      const text = this.textOf(name)
      if (text !== this.texts.get(name)) {
        this.whole = ''
        this.present = {}
        this.isSaved = false
        this.texts = this.areTextsKept ? new Map(this.texts) : this.texts
        this.areTextsKept = false
        text === undefined ? this.texts.delete(name) : this.texts.set(name, text)
      }
    }
  }

  private textOf(name: string): string | undefined {
    const field = (this.current as Fields)[name]
    if (!isRecord(field)) {
      return JSON.stringify(field)
    }
    const before = this.inner.get(name)
    const reached = before?.record === field ? this.loose.get(name) : null
    const { texts } = before && reached ? before : { texts: new Map<string, string>() }
    let hasChanged = !reached
    for (const part of reached ?? Object.keys(field)) {
      const text: string | undefined = JSON.stringify(field[part])
      hasChanged ||= text !== texts.get(part)
      text === undefined ? texts.delete(part) : texts.set(part, text)
    }
    this.inner.set(name, { record: field, texts })
    return hasChanged ? this.join(field, texts) : this.texts.get(name)
  }

  private join(record: object, texts: ReadonlyMap<string, string>): string {
    const parts = Object.keys(record).filter((part) => texts.has(part))
    return `{${parts.map((part) => `${JSON.stringify(part)}:${texts.get(part)}`).join()}}`
  }

  save(): void {
    this.writeOut()
    this.loose.clear()
    if (!this.isSaved) {
      this.isSaved = true
      this.store(() => this.text)
    }
  }

  rest(): void {
    this.loose.clear()
  }

  snapshot(): () => void {
    this.writeOut()
    const { texts: before, present, isSaved } = this
    this.areTextsKept = true
    return () => {
      this.writeOut()
      for (const name of new Set([...before.keys(), ...this.texts.keys()])) {
        const text = before.get(name)
        if (text !== this.texts.get(name)) {
          retire((this.current as Fields)[name])
          text === undefined
            ? Reflect.deleteProperty(this.current, name)
            : Reflect.set(this.current, name, JSON.parse(text))
        }
      }
      this.texts = before
      this.present = present
      this.areTextsKept = true
      this.whole = ''
      this.isSaved = isSaved
    }
  }
}
