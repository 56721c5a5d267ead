/*
 * Adds nothing to `BaseModel` but the type of `ins`.
 */
import { BaseModel } from '../../app/BaseModel'

export class DemonMonkeyAscendModel extends BaseModel {
  declare static readonly ins: DemonMonkeyAscendModel
}
