/*
 * A model that adds no state to `BaseModel`, with a typed `ins`.
 */
import { BaseModel } from '../app/BaseModel'

export class TierMatchOrderModel extends BaseModel {
  declare static readonly ins: TierMatchOrderModel
}
