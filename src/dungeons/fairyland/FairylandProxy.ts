/*
 * Carries the dungeon's messages both ways: requests go out with their arguments as the body, and
 * the guards' message that comes in is passed to the model. The requests return nothing, so
 * results have to be read elsewhere.
 */
import { Ask, Tell } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'
import { FairylandModel } from './FairylandModel'

export class FairylandProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(Tell.fairylandGuards, (_, body) => FairylandModel.ins.updateEnemyDate(body))
  }

  /** The run of the day. */
  Req_Fairyland_Hard(hard: number): void {
    this.sendMsg(Ask.fairyland, { hard })
  }

  /** Requests the goods of a node's shop. */
  Req_Fairyland_Award(hard: number, level: number): void {
    this.sendMsg(Ask.openFairylandShop, { hard, level })
  }

  Req_Fairyland_Shop_Buy(goods_id_key: number, num: number): void {
    this.sendMsg(Ask.buyInFairyland, { goods_id_key, num })
  }
}
