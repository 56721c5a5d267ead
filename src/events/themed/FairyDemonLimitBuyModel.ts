/*
 * Has no state of its own beyond that of `BaseModel`.
 */
import { BaseModel } from '../../app/BaseModel'

export class FairyDemonLimitBuyModel extends BaseModel {
  declare static readonly ins: FairyDemonLimitBuyModel
}
