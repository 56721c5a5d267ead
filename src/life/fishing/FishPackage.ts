import type { Message } from '../../../proto'
import { KnownMap } from '../../app/reads'
import type { FishRow } from './tables'

export type Catch = Message<'Fishing_Fish'>

/** Holds a player's best catch of each kind of fish. */
export class FishPackage {
  private readonly catches = new KnownMap<number, Catch>()
  private ids: number[] = []
  private isUnsorted = true

  constructor(private readonly rowOf: (fish: number) => FishRow | null) {}

  get(fish: number): Catch | undefined {
    return this.catches.get(fish)
  }

  /** Adds a catch, and returns whether the kind is new. */
  put(caught: Catch): boolean {
    const isNew = !this.catches.has(caught.id)
    this.catches.set(caught.id, caught)
    if (isNew) {
      this.ids.push(caught.id)
      this.isUnsorted = true
    }
    return isNew
  }

  clear(): void {
    this.catches.clear()
    this.ids = []
  }

  /** Gives the kinds, the best first. They are only sorted anew after a new kind, or with `again`. */
  sorted(again = false): readonly number[] {
    if (this.catches.size > 0 && (this.isUnsorted || again)) {
      this.isUnsorted = false
      const keys = (fish: number) => [this.rowOf(fish)?.quality ?? 0, this.get(fish)?.perfect ?? 0, fish] as const
      this.ids = [...this.ids].sort((a, b) => {
        const [first, second] = [keys(a), keys(b)]
        return second[0] - first[0] || second[1] - first[1] || second[2] - first[2]
      })
    }
    return this.ids
  }
}
