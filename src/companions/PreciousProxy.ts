/*
 * Passes server messages about treasures and their atlas on to PreciousModel, and sends the
 * player's requests. A request changes nothing in the model; new values arrive through the
 * handlers that initEvents registers.
 */
import type { Message } from '../../proto'
import { Ask, Tell } from '../../proto'
import { BaseProxy } from '../app/BaseProxy'
import { callRoll } from '../app/rollCall'
import { zq } from '../app/zq'
import { PreciousModel } from './PreciousModel'

/** Messages of the precious treasures. */
export class PreciousProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(Tell.precious, this.onResPrecious)
    // Gives the roll call the code named in a message, the codes held now and the way to drop one.
    // They are functions, so the list of owned codes is read when it is needed, not at
    // registration.
    callRoll(Tell.precious, {
      keysOf: ({ precious }) => [precious.code],
      known: () => PreciousModel.ins.ownCodes,
      forget: (code) => PreciousModel.ins.forget(code),
    })
    this.onMsg(Tell.preciousAtlas, this.onResAtlas)
  }

  private onResPrecious(_: string, body: Message<'Res_Precious'>): void {
    PreciousModel.ins.setOnePrecious(body)
  }

  private onResAtlas(_: string, { lv, count }: Message<'Res_Precious_Atlas'>): void {
    PreciousModel.ins.setTuJianData(lv, count)
  }

  reqPreciousUpgrade(code: number, count: number): void {
    zq.net.sendMsg(Ask.levelPrecious, { code, count })
  }

  reqPreciousUpStar(code: number): void {
    zq.net.sendMsg(Ask.starPrecious, { code })
  }

  /** @public */
  reqReceivePreciousAtlas(code: number): void {
    zq.net.sendMsg(Ask.claimPreciousEntry, { code })
  }

  /** @public */
  reqPreciousAtlasUpgrade(): void {
    zq.net.sendMsg(Ask.levelPreciousAtlas, { msg: 1 })
  }
}
