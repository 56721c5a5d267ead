/*
 * Narrows the type of `ins` and adds nothing to `BaseModel`.
 */
import { BaseModel } from '../../app/BaseModel'

export class XunbaoShopModel extends BaseModel {
  declare static readonly ins: XunbaoShopModel
}
