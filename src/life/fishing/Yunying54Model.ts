import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { YunActModel } from '../../events/YunActModel'
import type { RafterRow } from './tables'

export const Yunying54Val = {
  Keys: { isOrderBuy: 1, normalOrder: 2, advOrder: 3, lv: 4 },
  _default: { 3: 0, 4: 0 },
  Red: { order: 1, Gain: 2 },
} as const

export const Line = { free: 1, paid: 2 } as const
export const OrderState = { locked: 0, claimed: 1, ready: 2 } as const
/** what a purchase gives at once, and what there is in all */
export const Total = { reached: 1, all: 2 } as const

const { Keys, Red } = Yunying54Val

/** The pass of a fishing contest: its levels pay twice to who has bought it. */
export class Yunying54Model extends YunActModel {
  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(Yunying54Val._default, notify)
  }

  override onSetMetaDatas(): void {
    this.checkOrderRed()
  }

  /** its badge goes with its values only */
  override checkRed(): void {}

  get rows(): readonly RafterRow[] {
    return this.getCfg()?.get('RafterToken')?.values ?? []
  }

  get chargeId(): number {
    return this.getCfg()?.get('Config')?.unlock ?? 0
  }

  get isOrderBuy(): boolean {
    return this.get(Keys.isOrderBuy) === 1
  }

  get lv(): number {
    return this.get(Keys.lv) ?? 0
  }

  /** The last level that is reached; 0 before the first. */
  get orderLv(): number {
    const ahead = this.rows.findIndex(({ exp }) => exp > this.lv)
    return (ahead < 0 ? this.rows.at(-1) : this.rows[ahead - 1])?.id ?? 0
  }

  getOrderState(id: number, line: number): number {
    const isPaid = line === Line.paid
    if (isPaid && !this.isOrderBuy) {
      return OrderState.locked
    }
    const claimed = this.get(isPaid ? Keys.advOrder : Keys.normalOrder)
    if (claimed !== undefined && claimed >= id) {
      return OrderState.claimed
    }
    const row = this.rows.find((one) => one.id === id)
    return row && this.lv >= row.exp ? OrderState.ready : OrderState.locked
  }

  /** Of the paid line, the plainest first. */
  getOrdeTotalAward(mode: number): readonly ItemPair[] {
    const rows = mode === Total.all ? this.rows : this.rows.filter(({ id }) => id <= this.orderLv)
    return [
      ...GameUtils.sortItemsByQuality(GameUtils.combineItems(...rows.map(({ pay_award }) => pay_award))),
    ].reverse()
  }

  openOrderBuy(): void {
    const picture = (name: string) => `picture@yunying/tag/${name}_order_${this.type}`
    GameUtils.openOrderBuyWin({
      index: this.type,
      ...{ bg: picture('bg'), icon: picture('icon'), title: picture('title') },
      charge_id: this.chargeId,
      free_award: this.getOrdeTotalAward(Total.reached),
      pay_award: this.getOrdeTotalAward(Total.all),
      close: true,
    })
  }

  checkOrder(): boolean {
    return this.rows.some(({ id }) =>
      [Line.free, Line.paid].some((line) => this.getOrderState(id, line) === OrderState.ready),
    )
  }

  checkOrderRed(): void {
    this.showRed(Red.order, this.checkOrder())
  }
}
