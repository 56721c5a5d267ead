/*
 * Carries the bag's traffic with the server in both directions. At start-up initEvents binds
 * incoming messages to handlers that pass the body unchanged to BagModel, which holds the state;
 * the request methods send one message each and change nothing locally. The same set-up gives
 * callRoll, per message, a way to read the key from a body, to list the keys that the bag holds
 * and to forget one of them.
 */
import type { Draft, Message } from '../../proto'
import { Ask, Tell } from '../../proto'
import { BaseProxy } from '../app/BaseProxy'
import { GmsMgr } from '../app/GmsMgr'
import { SystemType } from '../app/items/GameEnum'
import { MsgAction } from '../app/items/GlobalConst'
import { callRoll } from '../app/rollCall'
import { zq } from '../app/zq'
import { BagModel } from './BagModel'
import { followLostAnswers } from './gain/cameAnyway'
import { FIELDS } from './gear/kinds'

/** message -> the kind of gear that it tells, piece by piece */
const GEAR = [
  [Tell.artifact, SystemType.Treasured],
  [Tell.plaid, SystemType.Plaid],
  [Tell.soul, SystemType.Soul],
  [Tell.relic, SystemType.Relic],
  [Tell.spirit, SystemType.Spirit],
  [Tell.beastSoul, SystemType.beast],
  [Tell.soulFlame, SystemType.Flame],
] as const

/** Messages of the bag. */
export class BagProxy extends BaseProxy {
  get model(): BagModel {
    return BagModel.ins
  }

  override initEvents(): void {
    followLostAnswers()
    this.onMsg(Tell.thing, this.resItemInfo)
    this.onMsg(Tell.artifact, this.resTreasuredInfo)
    this.onMsg(Tell.relic, this.resRelicInfo)
    this.onMsg(Tell.spirit, this.resSpiritInfo)
    this.onMsg(Tell.beastSoul, this.resBeastInfo)
    this.onMsg(Tell.soulFlame, this.resFlameInfo)
    // Forgetting a plain item replays it through resItemInfo with the text count '0', so that
    // removal takes the same path into the model as a message from the server.
    callRoll(Tell.thing, {
      keysOf: ({ code }) => [code],
      known: () => this.model.getIdsInBag(SystemType.Item),
      forget: (code) => this.resItemInfo('', { code, count: '0' }),
    })
    for (const [id, kind] of GEAR) {
      // The second entry of FIELDS names the field that holds the piece's key; a kind that leaves
      // it out falls back to 'uid'.
      const [, uid = 'uid'] = FIELDS[kind]
      callRoll(id, {
        keysOf: (piece: { [field: string]: unknown }) => [Number(piece[uid])],
        known: () => this.model.getIdsInBag(kind),
        // This made-up message carries just the key and the action, so a handler must manage a Del
        // without the other fields. It goes out under the message's own id and so reaches whatever
        // listens to that id.
        forget: (key) => GmsMgr.proxy.dispatchEvent(id, { [uid]: key, action: MsgAction.Del }),
      })
    }
  }

  resItemInfo(_: string, body: Message<'Res_Item_Info'>): void {
    this.model.updateItem(body)
  }

  resTreasuredInfo(_: string, body: Message<'Artifact'>): void {
    this.model.updateTreasured(body)
  }

  resRelicInfo(_: string, body: Message<'Relic'>): void {
    this.model.updateRelic(body)
  }

  resSpiritInfo(_: string, body: Message<'Spirit'>): void {
    this.model.updateSpirit(body)
  }

  resBeastInfo(_: string, body: Message<'Monster_Soul'>): void {
    this.model.updateBeast(body)
  }

  resFlameInfo(_: string, body: Message<'Soul_Fire'>): void {
    this.model.updateFlame(body)
  }

  /** Developers grant themselves things. @public */
  reqTestBag(items: Message<'Int_Int'>[]): void {
    zq.net.sendMsg(Ask.gmThings, { items })
  }

  /** `index` only where the player chooses one of several things. */
  reqUse(body: Message<'Req_Item_Use'>): void {
    zq.net.sendMsg(Ask.useThing, body)
  }

  /** Composes a partner, companion or treasure from its chips. */
  Res_Debris_Synthesis(code: number): void {
    zq.net.sendMsg(Ask.composeThing, { code })
  }

  reqSell(body: Message<'Req_Item_Sell'>): void {
    zq.net.sendMsg(Ask.sellThing, body)
  }

  /** Turns all surplus chips of partners into others. @public */
  reqChangeAll(body: Draft<Message<'Msg'>> = {}): void {
    // The body is spread last, so a msg given by the caller replaces the default 1.
    zq.net.sendMsg(Ask.exchangeSpareChips, { msg: 1, ...body })
  }

  reqUseOneKey(body: Message<'Req_Item_One_Key'>): void {
    zq.net.sendMsg(Ask.useThings, body)
  }
}
