interface Attempt {
  readonly undo: (() => void)[]
  readonly touched: Set<Kept<unknown>>
}

/** What the world does by itself. */
export interface Chore {
  readonly name: string
  readonly run: () => void
}

/** What is done as a whole or not at all, whomever it changes. One attempt may be made within another. */
export class Attempts {
  private running: Attempt | null = null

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
      throw error
    } finally {
      this.running = outer
    }
    for (const kept of own.touched) {
      outer ? outer.touched.add(kept) : kept.save()
    }
    outer?.undo.push(...own.undo)
  }

  /** All in one attempt, since each writes out whom it touches; one by one only when something goes wrong. */
  runAll(chores: readonly Chore[]): void {
    try {
      this.run(() => chores.forEach(({ run }) => void run()))
    } catch {
      for (const { name, run } of chores) {
        try {
          this.run(run)
        } catch (error) {
          console.error(`${name} went wrong:`, error)
        }
      }
    }
  }

  /** Tells how to take back what was just done. */
  onUndo(undo: () => void): void {
    this.running?.undo.push(undo)
  }

  /** Somebody has reached for it, maybe to change it. */
  touch(kept: Kept<unknown>): void {
    if (this.running && !this.running.touched.has(kept)) {
      this.running.touched.add(kept)
      this.running.undo.push(kept.keepsake())
    }
  }
}

/** Plain JSON that is saved once it has changed, and that a failed attempt leaves as it was. */
export class Kept<T> {
  /** somebody may have changed it since it was saved */
  private isLoose = false

  constructor(
    private readonly attempts: Attempts,
    private current: T,
    private readonly store: (text: string) => void,
    /** as it was saved last; empty: never */
    private saved = '',
  ) {}

  get value(): T {
    this.attempts.touch(this as Kept<unknown>)
    this.isLoose = true
    return this.current
  }

  /** As it is now, for whoever only reads. */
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

  /** Gives what brings back the present state. */
  keepsake(): () => void {
    const before = this.text
    return () => {
      if (JSON.stringify(this.current) !== before) {
        this.current = JSON.parse(before)
      }
    }
  }
}
