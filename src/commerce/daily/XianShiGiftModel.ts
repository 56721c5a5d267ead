import { BaseModel } from '../../app/BaseModel'

/** @public */
export const XianShiGiftVal = { Keys: {}, _default: {}, Red: {} } as const

const BOUGHT = 100_000

/** Gifts of a server's first days that are not counted by the day. */
export class XianShiGiftModel extends BaseModel {
  declare static readonly ins: XianShiGiftModel

  getChargeData(chargeId: number): number {
    return this.get(chargeId + BOUGHT) ?? 0
  }
}
