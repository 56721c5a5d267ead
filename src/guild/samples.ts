/*
 * Supplies view data for three guild windows; the guild's id is read on call.
 */
import type { Samples } from '../samples'
import { GuildModel } from './GuildModel'

export const samples: Samples = {
  GuildInfoWin: () => [{ id: GuildModel.ins.guild_id }],
  GuildCreateWin: () => [{ mark: 0 }, { mark: 1 }],
  GuildFlagWin: () => [{ flag: 103, flag_sign: 204 }],
}
