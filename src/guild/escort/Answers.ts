/** A list that comes entry by entry: the first entry of an answer takes the place of the answer before. */
export class Answers<Entry> {
  private entries: readonly Entry[] = []
  private isOver = true

  get list(): readonly Entry[] {
    return this.entries
  }

  add(entry: Entry): void {
    this.entries = this.isOver ? [entry] : [...this.entries, entry]
    this.isOver = false
  }

  /** The server has told all; when nothing has come, there is nothing. */
  end(): void {
    this.entries = this.isOver ? [] : this.entries
    this.isOver = true
  }

  /** One entry has changed since. */
  replace(entry: Entry, isSame: (one: Entry) => boolean): void {
    const isKnown = this.entries.some(isSame)
    this.entries = isKnown ? this.entries.map((one) => (isSame(one) ? entry : one)) : [...this.entries, entry]
  }
}
