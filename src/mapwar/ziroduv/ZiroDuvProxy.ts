import { BaseProxy } from '../../app/BaseProxy'
import { zq } from '../../app/zq'
import { ZiroDuvMeetModel } from './ZiroDuvMeetModel'

const msg = { msg: 0 }
const [SIGN_UP, SPEED_UP, AUTO] = [17301, 17307, 17322] as const

/** The war's messages. */
export class ZiroDuvProxy extends BaseProxy {
  override initEvents(): void {
    const war = ZiroDuvMeetModel.ins
    this.onMsg(37302, (_, own) => war.updateOwnPlayerInfo(own))
    this.onMsg(37303, (_, march) => war.updateTeamXingJunInfo(march))
    this.onMsg(37304, (_, building) => war.updateBuildInfo(building))
    this.onMsg(37305, (_, state) => war.updateMathState(state))
    this.onMsg(37308, (_, season) => war.setMathState(season))
    this.onMsg(37309, () => {})
    this.onMsg(37310, (_, queued) => war.updateTeamInfoInBuild(queued))
    this.onMsg(37311, (_, fight) => war.updateTeamBattleInBuild(fight))
    this.onMsg(37312, (_, row) => war.onTdhwRankGuild(row))
    this.onMsg(37313, (_, row) => war.onTdhwRankPerson(row))
    this.onMsg(37315, (_, result) => war.onTdhwResult(result))
    this.onMsg(37316, (_, left) => war.updateRemoveTeamStateInBuild(left))
    this.onMsg(37317, (_, homes) => war.setBuildToGuildList(homes))
    this.onMsg(37318, (_, march) => war.updateTeamXingJunRomve(march))
    this.onMsg(37319, (_, tips) => war.setTipsInfo(tips))
    this.onMsg(37320, (_, { role_info }) => war.setGuildMembers(role_info))
    this.onMsg(37321, (_, reports) => war.setReportInfo(reports))
    this.onMsg(37322, (_, lineUp) => war.onCheckRoleInfo(lineUp))
    this.onMsg(37323, (_, own) => war.onTdhwSelfRank(own))
    zq.gms.on('StopModelEvent', () => war.checkRed())
    // what was refused is no success when the next news comes
    zq.gms.on(`ResUserActionFail_${SIGN_UP}`, () => Object.assign(war, { baoMingRoleIdTag: false }))
    zq.gms.on(`ResUserActionFail_${SPEED_UP}`, () => Object.assign(war, { speedTag: false }))
    // toggles show what holds on the server
    zq.gms.on(`ResUserActionFail_${AUTO}`, (_, tip) => tip && this.reqSeason(0))
  }

  reqSign(): void {
    this.sendMsg(SIGN_UP, msg)
  }

  reqInfo(): void {
    this.sendMsg(17302, msg)
  }

  reqRevive(): void {
    this.sendMsg(17304, msg)
  }

  reqReborn(): void {
    this.sendMsg(17305, msg)
  }

  reqSetTeam(formation_id: number): void {
    this.sendMsg(17306, { formation_id })
  }

  reqTdhwSpeedUp(): void {
    ZiroDuvMeetModel.ins.speedTag = true
    this.sendMsg(SPEED_UP, msg)
  }

  /** 0: the present season */
  reqSeason(season: number): void {
    ZiroDuvMeetModel.ins.isReqStage = true
    this.sendMsg(17308, { season })
  }

  reqTdhwBuildInfo(id: number): void {
    this.sendMsg(17309, { id })
  }

  reqTdhwBuildAttackQueue(id: number): void {
    this.sendMsg(17310, { id })
  }

  reqTdhwBuildDefensiveQueue(id: number): void {
    this.sendMsg(17311, { id })
  }

  reqTdhwBuildFightQueue(id: number): void {
    this.sendMsg(17312, { id })
  }

  /** `distance`: cells of the way from where the team stands */
  reqTdhwMarch(id: number, distance: number): void {
    this.sendMsg(17313, { id, distance })
  }

  /** Somebody who stands at the same building; "0": its guard. */
  reqTdhwAttack(role_id: string): void {
    if (role_id === '0') {
      ZiroDuvMeetModel.ins.isAutoBattleSwei = true
    }
    this.sendMsg(17314, { role_id })
  }

  reqTdhwRankPerson(season = 0): void {
    this.sendMsg(17315, { season })
  }

  reqTdhwRankGuild(season = 0): void {
    this.sendMsg(17316, { season })
  }

  reqTdhwGuildHome(): void {
    this.sendMsg(17317, msg)
  }

  reqTdhwExit(): void {
    this.sendMsg(17318, msg)
  }

  reqTdhwGuildMembers(): void {
    this.sendMsg(17319, { msg: 1 })
  }

  reqTdhwReport(body: { readonly role_id: string }): void {
    ZiroDuvMeetModel.ins.clearReportMap(body.role_id)
    this.sendMsg(17320, body)
  }

  reqTdhwFormationInfo(role_id: string): void {
    this.sendMsg(17321, { role_id })
  }

  reqTdhwAutoApply(auto: number): void {
    this.sendMsg(AUTO, { auto })
  }
}
