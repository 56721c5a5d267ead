/*
 * Adds only the type of `ins` to BaseModel; `declare` creates no field.
 */
import { BaseModel } from '../app/BaseModel'

export class GuildTaskModel extends BaseModel {
  declare static readonly ins: GuildTaskModel
}
