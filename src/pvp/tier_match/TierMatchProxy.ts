/*
 * Connects the server with TierMatchModel: incoming messages are passed to the model, and the req
 * methods send the player's actions. The records are requested once and then kept up by single
 * messages, with hasLog remembering that this was done. After a reconnect they are requested
 * afresh.
 */
import { Ask, Tell } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'
import { requests } from '../../app/requests'
import { zq } from '../../app/zq'
import { TierMatchModel } from './TierMatchModel'
import { TierMatchVal } from './TierMatchVal'

const LOG = Ask.tierLog
const NOTHING = { msg: 0 }
const { change, inherit } = TierMatchVal.RankOperateType

export class TierMatchProxy extends BaseProxy {
  /** the records were requested; from then on the server sends new ones by itself */
  private hasLog = false

  override initEvents(): void {
    const model = TierMatchModel.ins
    // The same message carries old and new records. While the request is unanswered they belong to
    // the requested list and are added to it; after that, a record is a new one and is appended.
    this.onMsg(Tell.tierLog, (_, record) => (requests.isOwed([LOG]) ? model.log.add(record) : model.log.append(record)))
    this.onResActionSuc(LOG, () => model.log.end())
    this.onMsg(Tell.tierGrade, (_, { last_rating, rating }) => model.rankChange(last_rating, rating, change))
    // Both messages report a change of grade, but the old grade has a different field name here,
    // and inherit makes the model begin a new season.
    this.onMsg(Tell.tierGradeInherited, (_, { orig_rating, rating }) => model.rankChange(orig_rating, rating, inherit))
    this.onMsg(Tell.tierRival, (_, match) => model.setMatchInfo(match))
    this.onMsg(Tell.tierRivalTeam, (_, team) => model.setMatchTeam(team))
    zq.gms.on('GameReconnectSuc', this.renewLog, this)
  }

  /** Requests the records again, because the server's messages were lost with the connection. */
  private renewLog(): void {
    if (this.hasLog) {
      // Must be reset first, or reqLog would return false without sending anything.
      this.hasLog = false
      this.reqLog()
    }
  }

  reqJoin(): void {
    this.sendMsg(Ask.joinTierMatch, NOTHING)
  }

  /** Requests the records once; false if that was done before. */
  reqLog(): boolean {
    if (this.hasLog) {
      return false
    }
    this.hasLog = true
    this.sendMsg(LOG, NOTHING)
    return true
  }

  reqMatch(): void {
    this.sendMsg(Ask.findTierRival, NOTHING)
  }

  reqChanageTeam(team_a: number, team_b: number): void {
    this.sendMsg(Ask.swapTierTeams, { team_a, team_b })
  }

  reqHideTeam(team_id: string): void {
    this.sendMsg(Ask.hideTierTeam, { team_id })
  }

  reqFight(): void {
    this.sendMsg(Ask.fightTierRival, { msg: 1, verify_data: undefined })
  }

  reqTargetAward(msg: number): void {
    this.sendMsg(Ask.claimTierTarget, { msg })
  }

  /** @public */
  reqOrderAward(): void {
    this.sendMsg(Ask.claimTierPass, NOTHING)
  }

  reqInOut(op: 0 | 1): void {
    this.sendMsg(Ask.watchTierMatch, { op })
  }

  reqBuyTimes(): void {
    this.sendMsg(Ask.buyTierMatch, NOTHING)
  }
}
