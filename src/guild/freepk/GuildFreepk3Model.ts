import { BaseModel } from '../../app/BaseModel'

/** The number of packs that the player has bought, by their charges. */
export class GuildFreepk3Model extends BaseModel {
  declare static readonly ins: GuildFreepk3Model
}
