/*
 * Passes news of the local god from the world to its model, and sends the season god's purchases
 * of tries to the world.
 */
import { Ask, Tell } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'
import { AncientGodModel } from './AncientGodModel'

export class AncientGodProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(Tell.ancientGod, (_, body) => AncientGodModel.ins.onResAncientGodInfo(body))
  }
}

export class AncientGodYJProxy extends BaseProxy {
  reqBuy(num: number): void {
    this.sendMsg(Ask.buySeasonGodTries, { num })
  }
}
