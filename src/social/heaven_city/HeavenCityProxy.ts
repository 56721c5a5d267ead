import { BaseProxy } from '../../app/BaseProxy'
import { HeavenCityModel } from './HeavenCityModel'

export class HeavenCityProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(39001, (_, player) => HeavenCityModel.ins.addPlayer(player))
    this.onMsg(39002, (_, left) => HeavenCityModel.ins.delPlayer(left))
    this.onMsg(39003, (_, leader) => HeavenCityModel.ins.updateRankData(leader))
  }

  reqTiandiEnter(x?: number, y?: number): void {
    this.sendMsg(19001, { x, y })
  }

  reqTiandiLeave(): void {
    this.sendMsg(19002, {})
  }

  /** Worships the leader of a ranking. */
  reqTiandiLike(rank_type: number): void {
    this.sendMsg(19003, { rank_type })
  }

  /** Asks for an award of the bonfire. */
  reqTiandiAward(): void {
    this.sendMsg(19004, {})
  }
}
