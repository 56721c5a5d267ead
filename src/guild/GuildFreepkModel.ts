import { BaseModel } from '../app/BaseModel'

export class GuildFreepkModel extends BaseModel {
  declare static readonly ins: GuildFreepkModel
}
