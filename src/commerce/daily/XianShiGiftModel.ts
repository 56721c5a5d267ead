import { BaseModel } from '../../app/BaseModel'
import { purchasesKey } from '../charge/rules'

/** @public */
export const XianShiGiftVal = { Keys: {}, _default: {}, Red: {} } as const

/** Gifts of a server's first days that are not counted by the day. */
export class XianShiGiftModel extends BaseModel {
  declare static readonly ins: XianShiGiftModel

  getChargeData(chargeId: number): number {
    return this.get(purchasesKey(chargeId)) ?? 0
  }
}
