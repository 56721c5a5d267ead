import { BaseProxy } from '../../app/BaseProxy'
import { zq } from '../../app/zq'
import { RealmsModel } from './RealmsModel'
import { RealmsEnum, Refused } from './RealmsVar'

const { FightType, MoveInType } = RealmsEnum

export class RealmsProxy extends BaseProxy {
  /** he is on his way; undefined until he has gone anywhere */
  declare private isMoving: boolean | undefined

  override initEvents(): void {
    const model = RealmsModel.ins
    zq.gms.on('LoginSuccess', () => model.forgetPeople())
    for (const answer of ['ResUserActionSuc_16801', 'ResUserActionFail_16801'] as const) {
      zq.gms.on(answer, () => {
        this.isMoving = false
      })
    }
    this.onMsg(36801, (_, building) => model.setMapOne(building))
    this.onMsg(36802, (_, role) => model.setPosOne(role))
    this.onMsg(36803, (_, role) => model.setRoleOut(role))
    this.onMsg(36804, (_, result) => zq.gms.dispatchEvent('RealmsFightRes', result))
    this.onMsg(36805, (_, log) => model.setLogInfo(log))
    this.onMsg(36806, (_, guild) => model.setGuildInfo(guild))
    this.onMsg(36807, () => model.clearData())
    this.onMsg(36808, (_, season) => model.setSeasonDate(season))
  }

  /** Goes to a building, or says why not. */
  reqInPos(pos_id: number): void {
    const result = RealmsModel.ins.getBuilding(pos_id)?.checkCanMoveIn() ?? MoveInType.NotMineAndUnlink
    if (this.isMoving) {
      return
    }
    if (result === MoveInType.CanMoveIn) {
      this.isMoving = true
      zq.proxy.module.reqModuleAction(16801, { pos_id })
    } else {
      zq.module.toast(Refused.moveIn - result)
    }
  }

  /** Attacks somebody in the same building, or says why not. */
  reqFight(roleId: number | string): void {
    const result = RealmsModel.ins.checkCanFight(roleId)
    if (result === FightType.CanFight) {
      zq.proxy.module.reqModuleAction(16802, { target_id: Number(roleId) })
    } else {
      zq.module.toast(Refused.fight - result)
    }
  }

  reqOutPos(): void {
    zq.proxy.module.reqModuleAction(16803, {})
  }

  reqAwards(): void {
    zq.proxy.module.reqModuleAction(16804, {})
  }
}
