/*
 * Derives from goods and bag how often each item of an event can be exchanged, and lights two
 * badges from it. One badge tells that some exchange is possible now, the other that goods open
 * today and haven't been seen. Seen goods are remembered in local storage, apart from the event's
 * own data.
 */
import { models } from '../../app/registry'
import { goodsById } from '../../commerce/shops/goods'
import { storage } from '../../framework'
import { YunActModel } from '../YunActModel'

export const ExChangeShopVal = { Keys: {}, _default: {}, Red: { exchange: 1, news: 2 } } as const
const { Red } = ExChangeShopVal

export interface ExchangeRow {
  /** id of the goods */
  readonly id: number
  readonly order: number
}

/** Holds goods that an event exchanges for items: goods id -> number of exchanges. */
export class ExChangeShopModel extends YunActModel {
  get rows(): readonly ExchangeRow[] {
    const rows: readonly ExchangeRow[] = this.getCfg()?.get('Exchange')?.values ?? []
    // The copy matters because sort works in place and would reorder the configured rows.
    return [...rows].sort((a, b) => a.order - b.order)
  }

  getLimitBuyCnt(goodsId: number): number {
    // With 500 items, a price of 120 and 7 of 10 exchanges used, this gives min(4, 3) = 3. Unknown
    // goods fall back to a price of 1, which avoids a division by zero.
    const { cost: [code, price] = [0, 1], limit } = goodsById(goodsId) ?? {}
    const payable = Math.floor(models.BagModel.getItemCount(code) / price)
    return limit ? Math.min(payable, limit - (this.get(goodsId) ?? 0)) : payable
  }

  // ---------------------------------------------------------------- new goods

  private keyOf(goodsId: number): string {
    return `${this.type}_${goodsId}`
  }

  checkItemNewRed(goodsId: number): boolean {
    const { open_day = 0 } = goodsById(goodsId) ?? {}
    return open_day > 0 && models.ServerModel.open_days <= open_day && !storage.getNumber(this.keyOf(goodsId))
  }

  setNewsRed(): void {
    for (const { id } of this.rows.filter((row) => this.checkItemNewRed(row.id))) {
      storage.set(this.keyOf(id), 1)
    }
  }

  // ---------------------------------------------------------------- badges

  checkExchange(): void {
    this.showRed(
      Red.exchange,
      this.rows.some(({ id }) => this.getLimitBuyCnt(id) > 0),
    )
  }

  checkNews(): void {
    // checkItemNewRed also accepts goods whose day is still to come. Both tests together leave
    // just the opening day itself.
    const isThere = (id: number) => models.ServerModel.open_days >= (goodsById(id)?.open_day ?? 0)
    this.showRed(
      Red.news,
      this.rows.some(({ id }) => this.checkItemNewRed(id) && isThere(id)),
    )
  }

  protected override checkRed(): void {
    this.checkExchange()
    this.checkNews()
  }
}
