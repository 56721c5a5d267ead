/*
 * Leaves construction and state to `BaseModel`, and assigns nothing to `ins` itself.
 */
import { BaseModel } from '../app/BaseModel'

export class PanGuChuangShiOrderModel extends BaseModel {
  declare static readonly ins: PanGuChuangShiOrderModel
}
