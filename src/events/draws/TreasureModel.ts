/*
 * Has no state of its own; `declare` merely types `ins`.
 */
import { BaseModel } from '../../app/BaseModel'

export class TreasureModel extends BaseModel {
  declare static readonly ins: TreasureModel
}
