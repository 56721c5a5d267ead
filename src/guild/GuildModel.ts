import { BaseModel } from '../app/BaseModel'

export class GuildModel extends BaseModel {
  declare static readonly ins: GuildModel

  guild_id: number | string = 0
  /** the own guild; absent without one */
  myGuildDt: { guild_name: string } | null = null

  /** True when the view needs a guild and the player has none. */
  checkJoinGuild(_uiid: number): boolean {
    return false
  }
}
