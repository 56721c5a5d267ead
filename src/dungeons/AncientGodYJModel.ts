/*
 * Adds only a type for `ins`; `declare` creates no field.
 */
import { BaseModel } from '../app/BaseModel'

export class AncientGodYJModel extends BaseModel {
  declare static readonly ins: AncientGodYJModel
}
