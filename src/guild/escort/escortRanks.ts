import { RankEnum } from '../../ranks/RankEnum'
import { GuildTransNewModel } from './GuildTransNewModel'

const { TransPlayer, TransPlayerKuafu, TransGuild, TransGuildKuafu } = RankEnum.Type

/** The rankings of players and of guilds that count today. */
export const escortRanks = (): number[] =>
  GuildTransNewModel.ins.kuafu ? [TransPlayerKuafu, TransGuildKuafu] : [TransPlayer, TransGuild]
