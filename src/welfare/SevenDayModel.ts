/*
 * Keeps the behaviour of BaseModel and only narrows the type of `ins`.
 */
import { BaseModel } from '../app/BaseModel'

export class SevenDayModel extends BaseModel {
  declare static readonly ins: SevenDayModel
}
