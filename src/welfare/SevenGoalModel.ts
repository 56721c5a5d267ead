/*
 * Narrows the type of the inherited `ins`; all behaviour is BaseModel's.
 */
import { BaseModel } from '../app/BaseModel'

export class SevenGoalModel extends BaseModel {
  declare static readonly ins: SevenGoalModel
}
