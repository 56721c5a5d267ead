/*
 * Connects the server's war messages with the one ZiroDuvMeetModel. `initEvents` registers the
 * handlers, which mostly pass a message straight to the model; the `req` methods only send and
 * return nothing, so a caller sees the outcome through the model or the events that follow. Some
 * requests also change the model before they are sent, because the answer is read in the light of
 * that change.
 */
import { Ask, Tell } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'
import { zq } from '../../app/zq'
import { ZiroDuvMeetModel } from './ZiroDuvMeetModel'

/**
 * Shared by the requests that carry no parameters, so nothing may write to it.
 */
const msg = { msg: 0 }
/**
 * Each of these is used twice, to send the request and in the name of its failure event, and the
 * two must match.
 */
const [SIGN_UP, SPEED_UP, AUTO] = [Ask.signUpForZiroDuv, Ask.hurryInZiroDuv, Ask.signUpByItself] as const

/** The war's messages. */
export class ZiroDuvProxy extends BaseProxy {
  override initEvents(): void {
    const war = ZiroDuvMeetModel.ins
    this.onMsg(Tell.ownZiroDuv, (_, own) => war.updateOwnPlayerInfo(own))
    this.onMsg(Tell.ziroDuvMarch, (_, march) => war.updateTeamXingJunInfo(march))
    this.onMsg(Tell.ziroDuvBuilding, (_, building) => war.updateBuildInfo(building))
    this.onMsg(Tell.ziroDuvClock, (_, state) => war.updateMathState(state))
    this.onMsg(Tell.ziroDuvSeason, (_, season) => war.setMathState(season))
    this.onMsg(Tell.ziroDuvPlaceTold, () => {})
    this.onMsg(Tell.ziroDuvArrival, (_, queued) => war.updateTeamInfoInBuild(queued))
    this.onMsg(Tell.ziroDuvFight, (_, fight) => war.updateTeamBattleInBuild(fight))
    this.onMsg(Tell.ziroDuvGuildRank, (_, row) => war.onTdhwRankGuild(row))
    this.onMsg(Tell.ziroDuvPersonRank, (_, row) => war.onTdhwRankPerson(row))
    this.onMsg(Tell.ziroDuvResult, (_, result) => war.onTdhwResult(result))
    this.onMsg(Tell.ziroDuvLeaving, (_, left) => war.updateRemoveTeamStateInBuild(left))
    this.onMsg(Tell.ziroDuvHomes, (_, homes) => war.setBuildToGuildList(homes))
    this.onMsg(Tell.ziroDuvMarchOver, (_, march) => war.updateTeamXingJunRomve(march))
    this.onMsg(Tell.ziroDuvTip, (_, tips) => war.setTipsInfo(tips))
    this.onMsg(Tell.ziroDuvMembers, (_, { role_info }) => war.setGuildMembers(role_info))
    this.onMsg(Tell.ziroDuvReports, (_, reports) => war.setReportInfo(reports))
    // the answer doesn't name teams that have left the queue meanwhile
    for (const queue of [Ask.ziroDuvAttackers, Ask.ziroDuvDefenders, Ask.ziroDuvFights] as const) {
      // All three queues end in the same event, which carries the id but not which queue was
      // answered.
      this.onResActionSuc(queue, (_, { id }) => zq.gms.dispatchEvent('ZiroDuvTeamToDoEvent', [2, id]))
    }
    this.onMsg(Tell.ziroDuvTeam, (_, lineUp) => war.onCheckRoleInfo(lineUp))
    this.onMsg(Tell.ownZiroDuvPlace, (_, own) => war.onTdhwSelfRank(own))
    // after a refusal the next message must not count as a success
    zq.gms.on(`ResUserActionFail_${SIGN_UP}`, () => Object.assign(war, { baoMingRoleIdTag: false }))
    zq.gms.on(`ResUserActionFail_${SPEED_UP}`, () => Object.assign(war, { speedTag: false }))
    // after a refusal the toggles have to show the server's value again
    zq.gms.on(`ResUserActionFail_${AUTO}`, (_, tip) => tip && this.reqSeason(0))
  }

  reqSign(): void {
    this.sendMsg(SIGN_UP, msg)
  }

  reqInfo(): void {
    this.sendMsg(Ask.ziroDuv, msg)
  }

  reqRevive(): void {
    this.sendMsg(Ask.standUpInZiroDuv, msg)
  }

  reqReborn(): void {
    this.sendMsg(Ask.beRebornInZiroDuv, msg)
  }

  reqSetTeam(formation_id: number): void {
    this.sendMsg(Ask.lineUpForZiroDuv, { formation_id })
  }

  reqTdhwSpeedUp(): void {
    // Set before sending, so that the answer already finds it; a refusal or `enterSenen` sets it
    // back to false.
    ZiroDuvMeetModel.ins.speedTag = true
    this.sendMsg(SPEED_UP, msg)
  }

  /** 0: the present season */
  reqSeason(season: number): void {
    // Makes `setMathState` take the next season message as an answer: it clears the flag and skips
    // the announcement that a change sent by the server would bring.
    ZiroDuvMeetModel.ins.isReqStage = true
    this.sendMsg(Ask.ziroDuvSeason, { season })
  }

  reqTdhwBuildInfo(id: number): void {
    this.sendMsg(Ask.ziroDuvBuilding, { id })
  }

  reqTdhwBuildAttackQueue(id: number): void {
    this.sendMsg(Ask.ziroDuvAttackers, { id })
  }

  reqTdhwBuildDefensiveQueue(id: number): void {
    this.sendMsg(Ask.ziroDuvDefenders, { id })
  }

  reqTdhwBuildFightQueue(id: number): void {
    this.sendMsg(Ask.ziroDuvFights, { id })
  }

  /** `distance`: number of cells between the team and the building */
  reqTdhwMarch(id: number, distance: number): void {
    this.sendMsg(Ask.marchInZiroDuv, { id, distance })
  }

  /** Attacks a player at the same building; "0" is the guard. */
  reqTdhwAttack(role_id: string): void {
    // Another role leaves the flag as it is; `enterSenen` resets it.
    if (role_id === '0') {
      ZiroDuvMeetModel.ins.isAutoBattleSwei = true
    }
    this.sendMsg(Ask.strikeInZiroDuv, { role_id })
  }

  /**
   * The answer is passed on as an event and not stored, so a view has to be listening before it
   * arrives.
   */
  reqTdhwRankPerson(season = 0): void {
    this.sendMsg(Ask.ziroDuvPeopleRanks, { season })
  }

  reqTdhwRankGuild(season = 0): void {
    this.sendMsg(Ask.ziroDuvGuildRanks, { season })
  }

  reqTdhwGuildHome(): void {
    this.sendMsg(Ask.ziroDuvHomes, msg)
  }

  reqTdhwExit(): void {
    this.sendMsg(Ask.leaveZiroDuv, msg)
  }

  /**
   * Unlike the reports, the old list stays readable until `setGuildMembers` replaces it.
   */
  reqTdhwGuildMembers(): void {
    this.sendMsg(Ask.ziroDuvMembers, { msg: 1 })
  }

  reqTdhwReport(body: { readonly role_id: string }): void {
    // Dropped before asking, so that `getReportByRoleId` can't give out old reports while the
    // answer is on its way.
    ZiroDuvMeetModel.ins.clearReportMap(body.role_id)
    this.sendMsg(Ask.ziroDuvReports, body)
  }

  reqTdhwFormationInfo(role_id: string): void {
    this.sendMsg(Ask.ziroDuvTeam, { role_id })
  }

  /**
   * Leaves `matchState.auto` untouched; `setMathState` takes the value from a season message.
   */
  reqTdhwAutoApply(auto: number): void {
    this.sendMsg(AUTO, { auto })
  }
}
