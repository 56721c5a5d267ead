import { BaseModel } from '../app/BaseModel'

export class ShopModel extends BaseModel {
  declare static readonly ins: ShopModel
}
