/*
 * Behaves as `BaseModel` does; an initializer on `ins` would be rejected because of `declare`.
 */
import { BaseModel } from '../app/BaseModel'

export class PanGuChuangShiModel extends BaseModel {
  declare static readonly ins: PanGuChuangShiModel
}
