/*
 * Passes the server's messages on to `RealmsModel` and sends the player's requests. Incoming
 * records end in the model, except fight results, which go to `showFight`. Entering and fighting
 * are first checked by the model's buildings, and a refusal shows a tip instead of sending;
 * leaving and collecting awards are sent unchecked.
 */
import { Ask, Tell } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'
import { requests } from '../../app/requests'
import { zq } from '../../app/zq'
import { RealmsModel } from './RealmsModel'
import { RealmsEnum, Refused } from './RealmsVar'

const { FightType, MoveInType } = RealmsEnum

export class RealmsProxy extends BaseProxy {
  override initEvents(): void {
    const model = RealmsModel.ins
    zq.gms.on('LoginSuccess', () => model.forgetPeople())
    this.onMsg(Tell.realm, (_, building) => model.setMapOne(building))
    this.onMsg(Tell.realmRole, (_, role) => model.setPosOne(role))
    this.onMsg(Tell.realmRoleGone, (_, role) => model.setRoleOut(role))
    this.onMsg(Tell.realmFight, (_, result) => this.showFight('RealmsFightRes', 'fight.isInLog', result))
    this.onMsg(Tell.realmsLog, (_, log) => model.setLogInfo(log))
    this.onMsg(Tell.realmGuild, (_, guild) => model.setGuildInfo(guild))
    this.onMsg(Tell.realmsSeasonOver, () => model.clearData())
    this.onMsg(Tell.realmsSeason, (_, season) => model.setSeasonDate(season))
  }

  /** Moves the player to a building, or tells why this isn't possible. */
  reqInPos(pos_id: number): void {
    // A building that the tables don't have counts as not linked.
    const result = RealmsModel.ins.getBuilding(pos_id)?.checkCanMoveIn() ?? MoveInType.NotMineAndUnlink
    // While an earlier request to enter is still owed, a further one is dropped without a tip.
    if (requests.isOwed([Ask.enterRealm])) {
      return
    }
    if (result === MoveInType.CanMoveIn) {
      zq.proxy.module.reqModuleAction(Ask.enterRealm, { pos_id })
    } else {
      // Refusals are negative, so subtracting adds: `RestTime` is -4 and gives tip 901194.
      zq.module.toast(Refused.moveIn - result)
    }
  }

  /** Attacks a player in the same building, or tells why this isn't possible. */
  reqFight(roleId: number | string): void {
    const result = RealmsModel.ins.checkCanFight(roleId)
    if (result === FightType.CanFight) {
      zq.proxy.module.reqModuleAction(Ask.fightInRealm, { target_id: Number(roleId) })
    } else {
      zq.module.toast(Refused.fight - result)
    }
  }

  /** @public */
  reqOutPos(): void {
    zq.proxy.module.reqModuleAction(Ask.leaveRealm, {})
  }

  /** @public */
  reqAwards(): void {
    zq.proxy.module.reqModuleAction(Ask.claimRealmAwards, {})
  }
}
