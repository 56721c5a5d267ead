/*
 * Adds no behaviour to `BaseModel`; `ins` is merely typed here.
 */
import { BaseModel } from '../app/BaseModel'

export class DivinityOrderModel extends BaseModel {
  declare static readonly ins: DivinityOrderModel
}
