/*
 * Narrows the type of `ins` and otherwise behaves as `BaseModel`.
 */
import { BaseModel } from '../app/BaseModel'

export class BeastSoulCopyGiftModel extends BaseModel {
  declare static readonly ins: BeastSoulCopyGiftModel
}
