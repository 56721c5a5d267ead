import { type CardsConfig, PrizeDrawTargetModel, PrizeDrawTargetVal } from '../../draws/cards/PrizeDrawTargetModel'
import { PrizeClass } from '../../draws/tables'

export const LordFallVal = {
  /** `promise` counts the draws since the last guaranteed prize */
  Keys: { leiji_count: 1, promise: 2, targetId: 3, wish: 4 },
  _default: { 1: 0, 2: 0 },
  Red: PrizeDrawTargetVal.Red,
} as const

/** The key for the number of wins of a prize. */
export const winsKey = (prize: number): number => 100 + prize
const GROUP = 1000

export interface LordFallConfig extends CardsConfig {
  /** name of the big prizes in a phase */
  readonly [kind: `award_type${string}`]: string | undefined
}

/** Holds draws for a lord that the player wishes for. */
export class LordFallModel extends PrizeDrawTargetModel {
  protected override readonly defaults = LordFallVal._default

  getIdCid(key: number): { id: number; cid: number } {
    return { id: Math.floor(key / GROUP), cid: key % GROUP }
  }

  getCount(id: number, cid: number): number {
    return this.get(GROUP * id + cid) ?? 0
  }

  get award_type(): `award_type${string}` {
    return `award_type${this.getKeyByDay}`
  }

  /** Number of wins of the big prize. */
  get gainCount(): number {
    const big = this.cards.find(({ radio }) => radio === PrizeClass.biggest)
    return (big && this.get(winsKey(big.id))) ?? 0
  }
}
