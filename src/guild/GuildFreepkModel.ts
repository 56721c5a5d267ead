import { BaseModel } from '../app/BaseModel'

export class GuildFreepkModel extends BaseModel {
  declare static readonly ins: GuildFreepkModel

  /** What the guild's tab tells about its fights; 0 for nothing. */
  hasStarEff(): number {
    return 0
  }
}
