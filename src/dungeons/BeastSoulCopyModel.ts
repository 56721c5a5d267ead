/*
 * Holds no state of its own beyond that of `BaseModel`.
 */
import { BaseModel } from '../app/BaseModel'

export class BeastSoulCopyModel extends BaseModel {
  declare static readonly ins: BeastSoulCopyModel
}
