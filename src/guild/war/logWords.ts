import { replaceText } from '../../app/items/texts'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { WON } from '../../battle/rules'
import { GuildWarModel, type WarBase, type WarLog } from './GuildWarModel'

/** The row of the table for an entry: a fight of others, or the player's own. */
function kindOf({ is_attack, result }: WarLog, isOwn: boolean): number {
  if (!isOwn) {
    return is_attack ? 2 : 1
  }
  return is_attack ? (result === WON ? 5 : 6) : result === WON ? 4 : 3
}

const standingOf = (base: WarBase | undefined) => [base?.star ?? 0, base?.score ?? 0, base?.star ?? 0]

/** The text of an entry. Names of unknown players are left out. */
export function logWords(log: WarLog, isOwn: boolean): string {
  const { ins } = GuildWarModel
  const kind = kindOf(log, isOwn)
  const text = zq.cfg.get('Faction').get('CarryLog').get(kind)?.dec ?? ''
  const nameOf = (role: number) => ins.findMember(role)?.team_list.lead?.name ?? ''
  const people = [nameOf(log.role_id), nameOf(log.rival_role), `[S${log.server_id}]`]
  const rival = ins.baseInfos.get(String(log.rival_guild_id))
  const own = ins.baseInfos.get(String(models.GuildModel.guild_id))
  const values =
    kind === 1 ? [...people, ...standingOf(rival), rival?.guild_name ?? ''] : [...people, ...standingOf(own)]
  return replaceText(text, values)
}
