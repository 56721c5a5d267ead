import { KnownMap } from '../../app/reads'
import type { CardVO } from '../CardVO'

/** The wearers of pieces of one kind, by the pieces' own ids, and by partner and place. */
export class WornIndex {
  private readonly wearers = new KnownMap<number, readonly [card: CardVO, place: number]>()
  /** partner -> place -> piece */
  private readonly pieces = new Map<number, Map<number, number>>()

  /** Notes the piece in a partner's place; 0 for an empty one. */
  put(card: CardVO, place: number, uid: number): void {
    const old = this.pieces.get(card.code)?.get(place)
    if (old !== undefined && old !== uid) {
      this.remove(old, card.code, place)
    }
    if (uid > 0) {
      const [wearer, from = 0] = this.wearers.get(uid) ?? []
      if (wearer === card && from === place) {
        return
      }
      if (wearer) {
        this.remove(uid, wearer.code, from)
      }
      this.wearers.set(uid, [card, place])
      const own = this.pieces.get(card.code) ?? new Map<number, number>()
      this.pieces.set(card.code, own.set(place, uid))
    }
  }

  /** Forgets that a piece is there; where else it is by now stays known. */
  private remove(uid: number, code: number, place: number): void {
    const [wearer, at] = this.wearers.get(uid) ?? []
    if (wearer?.code === code && at === place) {
      this.wearers.delete(uid)
    }
    const own = this.pieces.get(code)
    if (own?.get(place) === uid) {
      own.delete(place)
      if (own.size === 0) {
        this.pieces.delete(code)
      }
    }
  }

  wearerOf(uid: number): readonly [card: CardVO, place: number] | null {
    return this.wearers.get(uid) ?? null
  }

  has(code: number): boolean {
    return this.pieces.has(code)
  }

  /** Wearers and places, in ascending order of partner and place. */
  entries(): (readonly [card: CardVO, place: number])[] {
    return [...this.wearers.values()].sort(([a, i], [b, j]) => a.code - b.code || i - j)
  }
}
