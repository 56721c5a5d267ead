/*
 * Has no instance members beyond those of `BaseModel`; the `ins` line emits no code.
 */
import { BaseModel } from '../app/BaseModel'

export class NvWaBuTianShopModel extends BaseModel {
  declare static readonly ins: NvWaBuTianShopModel
}
