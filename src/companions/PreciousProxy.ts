import type { Message } from '../../proto'
import { BaseProxy } from '../app/BaseProxy'
import { callRoll } from '../app/rollCall'
import { zq } from '../app/zq'
import { PreciousModel } from './PreciousModel'

/** Messages of the precious treasures. */
export class PreciousProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(38702, this.onResPrecious)
    callRoll(38702, {
      keysOf: ({ precious }) => [precious.code],
      known: () => PreciousModel.ins.ownCodes,
      forget: (code) => PreciousModel.ins.forget(code),
    })
    this.onMsg(38704, this.onResAtlas)
  }

  private onResPrecious(_: string, body: Message<'Res_Precious'>): void {
    PreciousModel.ins.setOnePrecious(body)
  }

  private onResAtlas(_: string, { lv, count }: Message<'Res_Precious_Atlas'>): void {
    PreciousModel.ins.setTuJianData(lv, count)
  }

  reqPreciousUpgrade(code: number, count: number): void {
    zq.net.sendMsg(18710, { code, count })
  }

  reqPreciousUpStar(code: number): void {
    zq.net.sendMsg(18711, { code })
  }

  reqReceivePreciousAtlas(code: number): void {
    zq.net.sendMsg(18712, { code })
  }

  reqPreciousAtlasUpgrade(): void {
    zq.net.sendMsg(18713, { msg: 1 })
  }
}
