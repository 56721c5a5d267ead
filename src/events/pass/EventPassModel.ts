import type { ItemPair } from '../../app/cfg/rows'
import { RecordedClaim } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { termOf } from '../../app/items/passes'
import { models } from '../../app/registry'
import { YunActModel } from '../YunActModel'

/** A level of an event's pass. */
export interface PassRow {
  readonly id: number
  /** points that the level needs */
  readonly exp: number
  readonly free_award?: readonly ItemPair[]
  readonly pay_award: readonly ItemPair[]
}

export const Line = { free: 1, paid: 2 } as const
export const LINES = [Line.free, Line.paid] as const
/** awards that a buyer gets at once, and all awards */
export const Total = { reached: 1, all: 2 } as const

/** Base of passes in events. Each level has an award for all players, and another one for buyers. */
export abstract class EventPassModel extends YunActModel {
  abstract get chargeId(): number
  abstract get isOrderBuy(): boolean
  /** points that raise the level */
  abstract get points(): number
  protected abstract isClaimed(level: number, line: number): boolean

  get rows(): readonly PassRow[] {
    return this.getCfg()?.get('RafterToken')?.values ?? []
  }

  /** The highest reached level; 0 before the first one. */
  get orderLv(): number {
    const ahead = this.rows.findIndex(({ exp }) => exp > this.points)
    return (ahead < 0 ? this.rows.at(-1) : this.rows[ahead - 1])?.id ?? 0
  }

  getOrderState(level: number, line: number): RecordedClaim {
    if (this.isClaimed(level, line)) {
      return RecordedClaim.claimed
    }
    const row = this.rows.find(({ id }) => id === level)
    const isPaidFor = line === Line.free || this.isOrderBuy
    return row && isPaidFor && this.points >= row.exp ? RecordedClaim.ready : RecordedClaim.pending
  }

  /** Tells whether a level has a claimable award. Lines without an award are skipped. */
  isReady(level: number): boolean {
    const { free_award = [] } = this.rows.find(({ id }) => id === level) ?? {}
    const lines = free_award.length > 0 ? LINES : [Line.paid]
    return lines.some((line) => this.getOrderState(level, line) === RecordedClaim.ready)
  }

  checkOrder(): boolean {
    return this.rows.some(({ id }) => this.isReady(id))
  }

  /** Gives the awards of the paid line, sorted by quality, lowest first. */
  getOrdeTotalAward(mode: number): readonly ItemPair[] {
    const rows = mode === Total.all ? this.rows : this.rows.filter(({ id }) => id <= this.orderLv)
    return [
      ...GameUtils.sortItemsByQuality(GameUtils.combineItems(...rows.map(({ pay_award }) => pay_award))),
    ].reverse()
  }

  openOrderBuy(more: { readonly isDailyTag?: boolean } = {}): void {
    const picture = (name: string) => `picture@yunying/tag/${name}_order_${this.type}`
    GameUtils.openOrderBuyWin({
      ...more,
      actId: this.type,
      index: this.type,
      bg: picture('bg'),
      icon: picture('icon'),
      title: picture('title'),
      charge_id: this.chargeId,
      free_award: this.getOrdeTotalAward(Total.reached),
      pay_award: this.getOrdeTotalAward(Total.all),
      term: termOf(this.rows, this.points, () => models.YunModel.getActLeftTime(this.type)),
      close: true,
    })
  }
}
