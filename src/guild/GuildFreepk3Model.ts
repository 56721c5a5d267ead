/*
 * Adds only the type of `ins` to BaseModel; `declare` creates no field.
 */
import { BaseModel } from '../app/BaseModel'

export class GuildFreepk3Model extends BaseModel {
  declare static readonly ins: GuildFreepk3Model
}
