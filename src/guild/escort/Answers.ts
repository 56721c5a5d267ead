import { Known } from '../../app/reads'

/** A list that comes entry by entry: the last answer stands until the next one is whole. */
export class Answers<Entry> {
  private readonly whole = new Known<readonly Entry[]>([])
  private coming: readonly Entry[] = []

  get list(): readonly Entry[] {
    return this.whole.value
  }

  add(entry: Entry): void {
    this.coming = [...this.coming, entry]
  }

  /** The server has told all; when nothing has come, there is nothing. */
  end(): void {
    this.whole.value = this.coming
    this.coming = []
  }

  /** One entry has changed since. */
  replace(entry: Entry, isSame: (one: Entry) => boolean): void {
    const { list } = this
    this.whole.value = list.some(isSame) ? list.map((one) => (isSame(one) ? entry : one)) : [...list, entry]
  }
}
