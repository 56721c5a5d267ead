/*
 * Takes its instance members from `BaseModel`; `declare` keeps `ins` from being initialized here.
 */
import { BaseModel } from '../app/BaseModel'

export class NvWaBuTianModel extends BaseModel {
  declare static readonly ins: NvWaBuTianModel
}
