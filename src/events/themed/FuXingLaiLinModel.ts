/*
 * Narrows `ins` for callers; `declare` creates no field at runtime.
 */
import { BaseModel } from '../../app/BaseModel'

export class FuXingLaiLinModel extends BaseModel {
  declare static readonly ins: FuXingLaiLinModel
}
