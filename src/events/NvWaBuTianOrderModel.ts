/*
 * Relies on `BaseModel` for behaviour, and types `ins` as this subclass for callers.
 */
import { BaseModel } from '../app/BaseModel'

export class NvWaBuTianOrderModel extends BaseModel {
  declare static readonly ins: NvWaBuTianOrderModel
}
