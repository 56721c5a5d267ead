import { BaseModel } from '../app/BaseModel'

export class SVIPShopModel extends BaseModel {
  declare static readonly ins: SVIPShopModel

  checkRedDayChange(): void {}
}
