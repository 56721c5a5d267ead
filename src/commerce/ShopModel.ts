import { BaseModel } from '../app/BaseModel'

export class ShopModel extends BaseModel {
  declare static readonly ins: ShopModel

  /** How often a thing was bought. */
  getShopItemCont(cid: number): number {
    return this.get(cid) ?? 0
  }
}
