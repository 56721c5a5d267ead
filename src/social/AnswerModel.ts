/*
 * Adds only a typed `ins` to what it inherits from BaseModel.
 */
import { BaseModel } from '../app/BaseModel'

export class AnswerModel extends BaseModel {
  declare static readonly ins: AnswerModel
}
