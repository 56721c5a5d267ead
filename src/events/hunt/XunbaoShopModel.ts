import { BaseModel } from '../../app/BaseModel'

/** Packs of the treasure hunt: charge -> how often it was bought. */
export class XunbaoShopModel extends BaseModel {
  declare static readonly ins: XunbaoShopModel

  bought(chargeId: number): number {
    return this.get(chargeId) ?? 0
  }
}
