import { RankEnum } from '../../ranks/RankEnum'
import { GuildTransNewModel } from './GuildTransNewModel'

const { TransPlayer, TransPlayerKuafu, TransGuild, TransGuildKuafu } = RankEnum.Type

/** Those of persons and of guilds that count today. */
export const escortRanks = (): number[] =>
  GuildTransNewModel.ins.kuafu ? [TransPlayerKuafu, TransGuildKuafu] : [TransPlayer, TransGuild]
