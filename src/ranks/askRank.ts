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
 * Asks the server for a ranking. Returns false if the feature has the rows already. Inside `keepAsked` the function
 * runs again on a new day, and when the player's power, stage or name changes.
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
