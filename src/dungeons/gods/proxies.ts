import { BaseProxy } from '../../app/BaseProxy'
import { AncientGodModel } from './AncientGodModel'

export class AncientGodProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(31001, (_, body) => AncientGodModel.ins.onResAncientGodInfo(body))
  }
}

export class AncientGodYJProxy extends BaseProxy {
  reqBuy(num: number): void {
    this.sendMsg(16403, { num })
  }
}
