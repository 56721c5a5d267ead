/*
 * Adds only the type of `ins` to BaseModel; `declare` creates no field.
 */
import { BaseModel } from '../app/BaseModel'

export class GuildWarModel extends BaseModel {
  declare static readonly ins: GuildWarModel
}
