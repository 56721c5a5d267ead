/*
 * Inherits all behaviour from BaseModel; `declare` only types `ins` and assigns nothing.
 */
import { BaseModel } from '../app/BaseModel'

export class AnswerServenModel extends BaseModel {
  declare static readonly ins: AnswerServenModel
}
