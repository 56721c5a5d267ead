import { type CardsConfig, PrizeDrawTargetModel, PrizeDrawTargetVal } from '../../draws/cards/PrizeDrawTargetModel'
import { PrizeClass } from '../../draws/tables'

export const LordFallVal = {
  /** `promise` counts the draws since the last sure prize */
  Keys: { leiji_count: 1, promise: 2, targetId: 3, wish: 4 },
  _default: { 1: 0, 2: 0 },
  Red: PrizeDrawTargetVal.Red,
} as const

/** how often each prize came out stands behind it */
const WON = 100
const GROUP = 1000

export interface LordFallConfig extends CardsConfig {
  /** what the big prizes of a phase are */
  readonly [kind: `award_type${string}`]: string | undefined
}

/** A lord descends from heaven to whoever wished for him long enough. */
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

  /** How often the big prize came out. */
  get gainCount(): number {
    const big = this.cards.find(({ radio }) => radio === PrizeClass.biggest)
    return (big && this.get(WON + big.id)) ?? 0
  }
}
