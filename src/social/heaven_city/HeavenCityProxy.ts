/*
 * Connects the heaven city with the server. News of visitors and leaders goes straight into
 * HeavenCityModel, while the req methods only send. They return nothing, so a caller sees the
 * effect of a request in the data that arrives later, not in a result.
 */
import { Ask, Tell } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'
import { HeavenCityModel } from './HeavenCityModel'

export class HeavenCityProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(Tell.cityVisitor, (_, player) => HeavenCityModel.ins.addPlayer(player))
    this.onMsg(Tell.cityVisitorGone, (_, left) => HeavenCityModel.ins.delPlayer(left))
    this.onMsg(Tell.cityLeader, (_, leader) => HeavenCityModel.ins.updateRankData(leader))
  }

  reqTiandiEnter(x?: number, y?: number): void {
    this.sendMsg(Ask.enterCity, { x, y })
  }

  reqTiandiLeave(): void {
    this.sendMsg(Ask.leaveCity, {})
  }

  /** Worships the leader of a ranking. */
  reqTiandiLike(rank_type: number): void {
    this.sendMsg(Ask.worshipLeader, { rank_type })
  }

  /** Requests an award of the bonfire. */
  reqTiandiAward(): void {
    this.sendMsg(Ask.warmAtBonfire, {})
  }
}
