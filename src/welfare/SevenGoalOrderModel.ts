/*
 * Gives `ins` this class as its type and otherwise equals BaseModel.
 */
import { BaseModel } from '../app/BaseModel'

export class SevenGoalOrderModel extends BaseModel {
  declare static readonly ins: SevenGoalOrderModel
}
