import type { ItemPair } from '../app/cfg/rows'
import { GameUtils } from '../app/items/GameUtils'

/** The things of the bag that an unfinished plan has reserved. */
export class Budget {
  private reserved: readonly ItemPair[] = []

  get isUntouched(): boolean {
    return this.reserved.every(([, count]) => count === 0)
  }

  /** All of it, for so many pieces, or nothing. */
  reserve(cost: readonly ItemPair[] | undefined, pieces = 1): boolean {
    const share = (cost ?? []).map(([code, count]): ItemPair => [code, count * pieces])
    const reserved = GameUtils.combineItems(this.reserved, share)
    const isHeld = GameUtils.isEnoughItem(reserved)
    if (isHeld) {
      this.reserved = reserved
    }
    return isHeld
  }
}
