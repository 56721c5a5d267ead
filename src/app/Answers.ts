import { Known } from './reads'
import { requests } from './requests'

const NOTHING_YET: readonly never[] = []

/** A list that comes entry by entry when it is asked for: the last answer stands until the next one is whole. */
export class Answers<Entry> {
  private readonly whole = new Known<readonly Entry[]>(NOTHING_YET)
  private told: readonly Entry[] = []
  /** connections that were lost when the last entry came */
  private losses = 0

  /** Records that were told before the connection was lost don't count: the rest of their answer never comes. */
  private get coming(): readonly Entry[] {
    return this.losses === requests.losses ? this.told : []
  }

  private set coming(entries: readonly Entry[]) {
    this.told = entries
    this.losses = requests.losses
  }

  get list(): readonly Entry[] {
    return this.whole.value
  }

  /** An empty list is one that has been told. */
  get isTold(): boolean {
    return this.whole.value !== NOTHING_YET
  }

  add(entry: Entry): void {
    this.coming = [...this.coming, entry]
  }

  /** The server has told all; when nothing has come, there is nothing. */
  end(): void {
    this.whole.value = this.coming
    this.coming = []
  }

  /** Adds a record that the server tells without a request. */
  append(entry: Entry): void {
    this.whole.value = [...this.list, entry]
  }

  /** One entry has changed since. */
  replace(entry: Entry, isSame: (one: Entry) => boolean): void {
    const { list } = this
    if (list.some(isSame)) {
      this.whole.value = list.map((one) => (isSame(one) ? entry : one))
    } else {
      this.append(entry)
    }
  }

  dropNewest(): void {
    this.whole.value = this.list.slice(0, -1)
  }

  forget(): void {
    this.whole.value = NOTHING_YET
    this.coming = []
  }
}
