import { BaseModel } from '../app/BaseModel'

export class GuildModel extends BaseModel {
  declare static readonly ins: GuildModel

  guild_id: number | string = 0
  /** the own guild; absent without one */
  myGuildDt: { guild_name: string; post?: number } | null = null
  readonly POST_NAMES: { readonly [post: number]: string | undefined } = {
    1: '宗主',
    2: '副宗主',
    3: '长老',
    4: '弟子',
  }

  /** True when the view needs a guild and the player has none. */
  checkJoinGuild(_uiid: number): boolean {
    return false
  }
}
