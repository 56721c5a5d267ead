/*
 * Adds nothing to BaseModel except its own type for `ins`.
 */
import { BaseModel } from '../app/BaseModel'

export class FuYuanModel extends BaseModel {
  declare static readonly ins: FuYuanModel
}
