/*
 * Behaves like `BaseModel`; `declare` merely narrows the type of `ins`.
 */
import { BaseModel } from '../../app/BaseModel'

export class DemonMonkeyLimitedBuyModel extends BaseModel {
  declare static readonly ins: DemonMonkeyLimitedBuyModel
}
