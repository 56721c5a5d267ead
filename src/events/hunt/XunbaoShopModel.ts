import { BaseModel } from '../../app/BaseModel'

/** Holds the packs of the treasure hunt: charge -> number of purchases. */
export class XunbaoShopModel extends BaseModel {
  declare static readonly ins: XunbaoShopModel

  bought(chargeId: number): number {
    return this.get(chargeId) ?? 0
  }
}
