// What a drawing or a badge has looked at, so that it is worked out anew when that changes, without a list of events.

/** an item by its code, all pieces of a kind, a module's values as its id below zero, or the day */
export type Fact = number
export const TODAY: Fact = 0
export const moduleFact = (id: number): Fact => -id

let reading: Set<Fact> | null = null
const readers = new Set<Reader>()

/** Whoever tells a fact says so here. */
export function looked(at: Fact): void {
  reading?.add(at)
}

/** Runs `work`, and tells `onChange` whenever something changes that it has looked at since its last run. */
export class Reader {
  private seen: Set<Fact> = new Set()

  constructor(
    private readonly work: () => void,
    private readonly onChange: () => void,
  ) {}

  run(): void {
    const outer = reading
    this.seen = new Set([TODAY])
    reading = this.seen
    readers.add(this)
    try {
      this.work()
    } finally {
      reading = outer
    }
  }

  end(): void {
    readers.delete(this)
  }

  hear(fact: Fact): void {
    if (this.seen.has(fact)) {
      this.onChange()
    }
  }
}

/** Tells all that have looked at it. */
export function changed(fact: Fact): void {
  for (const reader of [...readers]) {
    reader.hear(fact)
  }
}
