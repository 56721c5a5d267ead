import { BaseProxy } from '../../app/BaseProxy'
import { FairylandModel } from './FairylandModel'

export class FairylandProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(38101, (_, body) => FairylandModel.ins.updateEnemyDate(body))
  }

  /** The run of the day. */
  Req_Fairyland_Hard(hard: number): void {
    this.sendMsg(18104, { hard })
  }

  /** What the shop of a node has. */
  Req_Fairyland_Award(hard: number, level: number): void {
    this.sendMsg(18102, { hard, level })
  }

  Req_Fairyland_Shop_Buy(goods_id_key: number, num: number): void {
    this.sendMsg(18103, { goods_id_key, num })
  }
}
