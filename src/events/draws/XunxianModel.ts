/*
 * Brings no fields or methods, just a type for `ins`.
 */
import { BaseModel } from '../../app/BaseModel'

export class XunxianModel extends BaseModel {
  declare static readonly ins: XunxianModel
}
