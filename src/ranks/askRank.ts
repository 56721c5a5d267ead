import { Ask } from '../../proto'
import { heed } from '../app/reads'
import { models, rankRules } from '../app/registry'
import { zq } from '../app/zq'
import { RankEnum } from './RankEnum'

const PLAYERS = Ask.ranking
const GUILDS = Ask.guildRanking
const EVENT = Ask.eventRanking

const requestOf = (type: number): number =>
  RankEnum.isEvent(type) ? EVENT : RankEnum.ranksGuilds(type) ? GUILDS : PLAYERS

/**
 * Asks for a ranking; false when its feature has the rows already. Who keeps it drawn asks again when a day begins, and
 * when the player has come further himself or has another name.
 */
export function askRank(type: number): boolean {
  heed(() => [models.RoleModel.power, models.RoleModel.role_name, models.ExploreModel.guanka])
  const { ask, rows } = rankRules[type] ?? {}
  if (ask) {
    ask()
  } else if (!rows) {
    zq.proxy.module.reqModuleAction(requestOf(type), { type })
  }
  return !!ask || !rows
}
