/*
 * Has no state of its own beyond what BaseModel brings.
 */
import { BaseModel } from '../app/BaseModel'

export class SevenGoalShopModel extends BaseModel {
  declare static readonly ins: SevenGoalShopModel
}
