import { BaseProxy } from '../../app/BaseProxy'
import { GameUtils } from '../../app/items/GameUtils'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import type { Climb } from './climbs'

/** Requests of a climb. */
export abstract class ClimbProxy extends BaseProxy {
  protected abstract readonly climb: Climb

  /** Claims the box of the finished layer. `msg` 1: the player continues with the next fight. */
  reqReqTowerAward(msg = 0): void {
    this.sendMsg(this.climb.requests.box, { msg })
  }

  /** Buys stamina; false when the player can't pay or use it, which a toast then tells. */
  reqReqTowerBuy(num: number): boolean {
    const { requests, config, model } = this.climb
    const [code, price] = config().buy
    if (model().isOnTop()) {
      zq.module.toast(Tip.noFloorAbove)
      return false
    }
    const isPaid = GameUtils.isEnoughItem([[code, price * num]], true)
    if (isPaid) {
      model().buyNum = num
      this.sendMsg(requests.buy, { num })
    }
    return isPaid
  }

  /** Requests the players who have won a floor. */
  reqTowerReport(id: number): void {
    this.sendMsg(this.climb.requests.records, { id })
  }
}
