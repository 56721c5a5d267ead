/*
 * Connects the server's fairy messages with FairyModel and sends the player's fairy requests.
 * `initEvents` has to run first, since it registers the handlers that store incoming fairies and
 * fetters. The request methods send and leave the model untouched; its data changes through those
 * handlers and through the `forget` callbacks of the roll calls.
 */
import type { Message } from '../../proto'
import { Ask, Tell } from '../../proto'
import { BaseProxy } from '../app/BaseProxy'
import { callRoll } from '../app/rollCall'
import { Tip } from '../app/tips'
import { zq } from '../app/zq'
import { FairyModel } from './FairyModel'
import type { FairyVO } from './FairyVO'

/** the main line-up */
const PASS = 1

/** Messages of the fairies. */
export class FairyProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(Tell.fairy, this.onResInfo)
    // Describes to the roll call which codes a message names, which ones the model holds, and how
    // to drop one. A fairy message names a single code.
    callRoll(Tell.fairy, {
      keysOf: ({ fairy }) => [fairy.code],
      known: () => FairyModel.ins.ownCodes,
      forget: (code) => FairyModel.ins.forget(code),
    })
    this.onMsg(Tell.fairyFetters, this.onResFetters)
    // Here one message can name several keys, and the known ones are the fetter ids in the model's
    // map, not fairy codes.
    callRoll(Tell.fairyFetters, {
      keysOf: ({ fetter_ids }) => fetter_ids.map(({ key }) => key),
      known: () => FairyModel.ins.fetters.keys(),
      forget: (id) => FairyModel.ins.fetters.delete(id),
    })
  }

  onResInfo(_: string, body: Message<'Res_Fairy'>): void {
    FairyModel.ins.setOneFairy(body)
  }

  onResFetters(_: string, body: Message<'Res_Fairy_Fetters'>): void {
    FairyModel.ins.setFetters(body)
  }

  reqUpgrade({ code }: FairyVO, isBreak = false, count = 1): void {
    // A break goes one stage at a time, so `count` is ignored and not sent; it matters just for
    // levels.
    if (isBreak) {
      zq.net.sendMsg(Ask.breakFairy, { code })
    } else {
      zq.net.sendMsg(Ask.levelFairy, { code, count })
    }
  }

  reqUpStar({ code }: FairyVO): void {
    zq.net.sendMsg(Ask.starFairy, { code })
  }

  reqFairyReborn(code: number): void {
    zq.net.sendMsg(Ask.resetFairy, { code })
  }

  reqFairyJoinBattle(code: number, index: number, formation_id = PASS): void {
    zq.net.sendMsg(Ask.addFairy, { code, index, formation_id })
    // Shown as soon as the request is sent, without waiting for an answer.
    zq.module.toast(Tip.joining)
  }

  reqFairyExitBattle(index: number, formation_id = PASS): void {
    zq.net.sendMsg(Ask.removeFairy, { index, formation_id })
  }

  reqFairyReplace(code: number, index: number, formation_id = PASS): void {
    zq.net.sendMsg(Ask.replaceFairy, { code, index, formation_id })
  }

  reqFairyChangePos(first_index: number, second_index: number, formation_id = PASS): void {
    zq.net.sendMsg(Ask.swapFairies, { first_index, second_index, formation_id })
  }

  /** Two of the main skills change places in the order. */
  reqExchangeSkillOrder(code: number, first_index: number, second_index: number): void {
    zq.net.sendMsg(Ask.orderFairySkills, { code, first_index, second_index })
  }

  reqFairyTalentUpgrade(talent_id: number): void {
    zq.net.sendMsg(Ask.raiseFairyTalent, { talent_id })
  }

  reqFairyTalentAllUpgrade(code: number): void {
    zq.net.sendMsg(Ask.raiseFairyTalents, { code })
  }
}
