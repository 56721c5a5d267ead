import { Ask, type Message, Tell } from '../../../proto'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { FormConst } from '../../app/items/teams/FormConst'
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { BattleCmdType, type CommandTable } from '../../battle/fightCommands'
import { setFightAwardByRes } from '../../battle_view/scene/idleFight'
import type { RoleId } from '../friends/FriendData'
import { servantRules } from './drawing'
import type { Team } from './ServantFightWin'

const { EndReq, ExtData, SettPage, BattleResAward } = BattleCmdType
export const Requests = { hunt: Ask.endServantFight, revolt: Ask.revolt, rescue: Ask.rescueFriend } as const
const THANKS = Tell.servantRescue
/** the result that the window after the fight shows */
export const Success = { caught: 1, rescued: 2 } as const

type Target = Message<'Res_Player'>

const against = (request: number, roleId: RoleId): CommandTable => ({
  [EndReq]: { pbId: request, res: { target_uid: Number(roleId) } },
})

const telling = (type: number, { role_name }: Target): CommandTable => ({
  [ExtData]: { res: { type, name: role_name } },
  [SettPage]: { res: { winUIID: UIID.FriendCatchSuccWin } },
})

/** Tells the player that a fight against the own overlord isn't possible here. */
export function isOwnOverlord(...roles: readonly (RoleId | undefined)[]): boolean {
  const own = models.FriendModel.getData('Bazhu')?.getMeta('role_id')
  const isHe = !!own && roles.some((id) => String(id) === String(own))
  if (isHe) {
    zq.module.toast(Tip.isOwnOverlord)
  }
  return isHe
}

/** The caller may have left the guild since the call. */
function isMate({ guild_id }: Target): boolean {
  const own = Number(models.GuildModel.guild_id)
  const isOne = own > 0 && Number(guild_id) === own
  if (!isOne) {
    zq.module.toast(Tip.helpsOnlyMates)
  }
  return isOne
}

export function fightToCatch(target: Target, team: Team): void {
  if (isOwnOverlord(target.role_id, target.master?.role_id)) {
    return
  }
  const commands = { ...against(Requests.hunt, target.role_id), ...telling(Success.caught, target) }
  GameUtils.catchPlayer(servantRules().fight_id, FormConst.PASS, false, team, commands)
}

/** Starts the fight for a lost servant (`roleId`) against the present overlord; false when there is no fight. */
export function fightForRevenge(roleId: RoleId, holder: RoleId, team: Team): boolean {
  return (
    !isOwnOverlord(roleId, holder) &&
    GameUtils.catchPlayer(servantRules().fight_id, FormConst.PASS, false, team, against(Requests.hunt, roleId))
  )
}

/** The awards of a rescue come with its answer. */
export function fightToRescue(target: Target, team: Team): void {
  if (!isMate(target) || isOwnOverlord(target.master?.role_id)) {
    return
  }
  const { fight_id } = servantRules()
  const resAwardCb = (_: string, { awards }: { awards: readonly { key: number; value: string }[] }) =>
    setFightAwardByRes(
      fight_id,
      awards.map(({ key, value }): ItemPair => [key, Number(value)]),
    )
  GameUtils.savePlayer(fight_id, FormConst.PASS, false, team, {
    ...against(Requests.rescue, target.role_id),
    ...telling(Success.rescued, target),
    [BattleResAward]: { pbId: THANKS, res: { resAwardCb } },
  })
}

/** False when the stamina is too low: then the player is offered more. */
export function fightForFreedom(team: Team): boolean {
  if (!models.FriendModel.checkPhysicalEnought()) {
    zq.module.open(UIID.SpiritTreasureBuyView)
    return false
  }
  models.FriendModel.setEndJump()
  const commands = { [EndReq]: { pbId: Requests.revolt, res: { msg: 1 } } }
  zq.battleMgr.battlePvp(servantRules().fight_id2, FormConst.PASS, false, team, commands)
  return true
}
