import { BaseModel } from '../../app/BaseModel'

/** How many of each pack the player has bought, by its charge. */
export class GuildFreepk3Model extends BaseModel {
  declare static readonly ins: GuildFreepk3Model
}
