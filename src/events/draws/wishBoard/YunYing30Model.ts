import type { ItemPair } from '../../../app/cfg/rows'
import { models } from '../../../app/registry'
import { PrizeClass, type TargetRow } from '../tables'
import { type BoardConfig, BoardModel, BoardVal, type BubbleRow } from './BoardModel'

export const YunYing30Val = {
  Keys: { leiji_count: 1, wishIdx: 3 },
  _default: { 1: 0 },
  Red: BoardVal.Red,
} as const
const { Keys } = YunYing30Val

/** code in the table for the prize that the player wishes for */
export const WISH = 99999999

export type WishEntry = readonly [code: number, count: number, limit: number]

export interface WishConfig extends BoardConfig {
  readonly wish?: readonly WishEntry[]
  /** draws until a big prize is guaranteed, on merged servers */
  readonly baodi1?: number
  readonly explain_1?: string
}

export const isWishSlot = ({ award, radio }: BubbleRow): boolean => radio === PrizeClass.biggest && award === WISH

/** Holds a board with a wish, which is fulfilled after a number of draws. */
export class YunYing30Model extends BoardModel<WishConfig> {
  protected override readonly defaults = YunYing30Val._default

  override get bubbles(): readonly BubbleRow[] {
    return this.ofCycle('BumperYear')
  }

  override get targets(): readonly TargetRow[] {
    return this.ofCycle('Reach')
  }

  /**
   * List of possible wishes. Merged servers can have lists of their own: the one for their number of merges, or for the next
   * lower number.
   */
  get wish(): readonly WishEntry[] {
    const lists = this.config as { readonly [field: string]: unknown }
    for (let merges = models.ServerModel.flyCnt; merges > 0; merges--) {
      const list = lists[`wish${merges}`]
      if (list) {
        return list as readonly WishEntry[]
      }
    }
    return this.config.wish ?? []
  }

  /** Place of the chosen wish, from 0; null before the choice. */
  get wishIdx(): number | null {
    const place = this.get(Keys.wishIdx)
    return place === undefined ? null : place - 1
  }

  get bigAward(): WishEntry | undefined {
    return this.wish[this.wishIdx ?? -1]
  }

  get bigCnt(): number | undefined {
    return this.bigAward?.[2]
  }

  /** Gives how often the present wish was fulfilled. */
  get bigDrawCnt(): number {
    return this.getWishCntById(this.get(Keys.wishIdx) ?? 0)
  }

  getWishCntById(position: number): number {
    return this.get(BoardVal.Place.wish + position) ?? 0
  }

  /** Whether a wish is left that can still come true. */
  get hasWishes(): boolean {
    return this.wish.some(([, , limit], at) => this.getWishCntById(at + 1) < limit)
  }

  /** Draws until the wish is fulfilled. */
  get wishCnt(): number {
    const { baodi = 0, baodi1 = baodi } = this.config
    return (models.ServerModel.isFly ? baodi1 : baodi) - this.count
  }

  getExplain(): 'explain' | 'explain_1' {
    return this.getCycle === 1 ? 'explain' : 'explain_1'
  }

  override limitOf(row: BubbleRow): number | undefined {
    return isWishSlot(row) ? (this.bigCnt ?? row.left_num) : row.left_num
  }

  override prizeOf(row: BubbleRow): { readonly thing?: ItemPair; readonly won: number } {
    if (!isWishSlot(row)) {
      return super.prizeOf(row)
    }
    const { bigAward } = this
    return { ...(bigAward && { thing: [bigAward[0], bigAward[1]] }), won: this.bigDrawCnt }
  }
}
