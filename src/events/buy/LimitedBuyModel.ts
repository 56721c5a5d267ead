import type { ChargeConfigRow } from '../../app/cfg/rows'
import { models } from '../../app/registry'
import { YunActModel } from '../YunActModel'

export const LimitedBuyVal = { Keys: {}, _default: {}, Red: { free: 1 } } as const

/** Type of rows whose price is in items. */
export const PAID_WITH_THINGS = 1

export interface LimitedMallRow {
  /** charge */
  readonly id: number
  /** 1: good value, otherwise: a must */
  readonly tag?: number
}

/** Holds the packs of an event: charge id -> number of purchases. */
export class LimitedBuyModel extends YunActModel {
  get packs(): readonly LimitedMallRow[] {
    return this.getCfg()?.get('LimitedMall')?.values ?? []
  }

  leftOf({ id, buy_time = 0 }: ChargeConfigRow): number {
    return buy_time - (this.get(id) ?? 0)
  }

  checkFreeById(chargeId: number): boolean {
    const row = models.ChargeModel.getChargeCfg(chargeId)
    return row !== null && (row.money ?? 0) <= 0 && row.type !== PAID_WITH_THINGS && this.leftOf(row) > 0
  }

  checkFree(): void {
    this.showRed(
      LimitedBuyVal.Red.free,
      this.packs.some(({ id }) => this.checkFreeById(id)),
    )
  }

  protected override checkRed(): void {
    this.checkFree()
  }
}
