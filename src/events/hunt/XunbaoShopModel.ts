import { BaseModel } from '../../app/BaseModel'
import { models } from '../../app/registry'

/** Packs of the treasure hunt: charge -> how often it was bought. */
export class XunbaoShopModel extends BaseModel {
  declare static readonly ins: XunbaoShopModel

  bought(chargeId: number): number {
    return this.get(chargeId) ?? 0
  }

  override onSetMetaDatas(): void {
    models.Xunbao2Model.checkAllRed()
  }
}
