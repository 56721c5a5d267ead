import { BaseProxy } from '../../app/BaseProxy'
import { zq } from '../../app/zq'
import { TierMatchModel } from './TierMatchModel'
import { TierMatchVal } from './TierMatchVal'

const LOG = 20002
const NOTHING = { msg: 0 }
const { change, inherit } = TierMatchVal.RankOperateType

export class TierMatchProxy extends BaseProxy {
  /** records have been asked for; from then on they come by themselves */
  private hasLog = false

  override initEvents(): void {
    const model = TierMatchModel.ins
    this.onMsg(40001, (_, record) => model.updateLog(record))
    this.onMsg(40002, (_, { last_rating, rating }) => model.rankChange(last_rating, rating, change))
    this.onMsg(40003, (_, { orig_rating, rating }) => model.rankChange(orig_rating, rating, inherit))
    this.onMsg(40004, (_, match) => model.setMatchInfo(match))
    this.onMsg(40005, (_, team) => model.setMatchTeam(team))
    zq.gms.on('GameReconnectSuc', this.renewLog, this)
  }

  /** Those that came while the connection was lost never reached the player. */
  private renewLog(): void {
    if (this.hasLog) {
      this.hasLog = false
      this.reqLog()
    }
  }

  reqJoin(): void {
    this.sendMsg(20001, NOTHING)
  }

  /** False when they have been asked for already. */
  reqLog(): boolean {
    if (this.hasLog) {
      return false
    }
    this.hasLog = true
    // those that came by themselves come once more
    TierMatchModel.ins.forgetLog()
    this.sendMsg(LOG, NOTHING)
    return true
  }

  reqMatch(): void {
    this.sendMsg(20003, NOTHING)
  }

  reqChanageTeam(team_a: number, team_b: number): void {
    this.sendMsg(20004, { team_a, team_b })
  }

  reqHideTeam(team_id: string): void {
    this.sendMsg(20005, { team_id })
  }

  reqFight(): void {
    this.sendMsg(20006, { msg: 1, verify_data: undefined })
  }

  reqTargetAward(msg: number): void {
    this.sendMsg(20007, { msg })
  }

  reqOrderAward(): void {
    this.sendMsg(20008, NOTHING)
  }

  reqInOut(op: 0 | 1): void {
    this.sendMsg(20009, { op })
  }

  reqBuyTimes(): void {
    this.sendMsg(20010, NOTHING)
  }
}
