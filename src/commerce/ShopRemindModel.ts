/*
 * Narrows the type of `ins` and offers a `checkAllRed` that does nothing.
 */
import { BaseModel } from '../app/BaseModel'

export class ShopRemindModel extends BaseModel {
  declare static readonly ins: ShopRemindModel

  checkAllRed(): void {}
}
