/*
 * Adds only the type of `ins` to BaseModel; `declare` creates no field.
 */
import { BaseModel } from '../app/BaseModel'

export class GuildTaskDayActiveModel extends BaseModel {
  declare static readonly ins: GuildTaskDayActiveModel
}
