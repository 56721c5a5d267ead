/*
 * Starts a fight of the guild match and tells the battle which request reports its end and which
 * windows show its result.
 */
import type { Message } from '../../../proto'
import { Ask } from '../../../proto'
import { FormConst } from '../../app/items/teams/FormConst'
import { models, UIID } from '../../app/registry'
import { copyData } from '../../app/utils/Functions'
import { zq } from '../../app/zq'
import { Duel } from '../../battle/duels'
import { BattleCmdType } from '../../battle/fightCommands'

const FIGHT = Ask.endMeleeFight

/** Fights a player of the other guild with the remaining strength of the player's team. */
export function startMeleeFight({ role_id, team }: Message<'Melee_Team'>, isSkipped: boolean): void {
  models.GuildFreepkModel.beginFight()
  // The team is prepared before the battle starts; otherwise it would enter with the strength of
  // its last preparation.
  models.GuildFreepk2Model.prepareMyTeam(true)
  zq.battleMgr.battlePvp(Duel.melee, FormConst.GuildFreePk, isSkipped, copyData(team), {
    [BattleCmdType.EndReq]: { pbId: FIGHT, res: { role_id } },
    [BattleCmdType.SettPage]: { res: { winUIID: UIID.GuildFreePkSucWin, loseUIID: UIID.GuildFreePkLoseWin } },
  })
}
