/*
 * Sends the requests of the two halls and hands the hall messages from the server to their time
 * models. A caller can hold either proxy as `HallRequests`, and the class behind it picks the
 * message of its own hall. The interface takes its bodies from the monkey messages, so the bodies
 * of the fairy messages have to stay compatible with them.
 */
import { Ask, Tell } from '../../../../proto'
import { BaseProxy } from '../../../app/BaseProxy'
import type { MessageBody } from '../../../app/registry'
import { DemonMonkeyModel } from './DemonMonkeyModel'
import { FairyDemonModel } from './FairyDemonModel'

/** The requests of both halls. */
export interface HallRequests {
  reqDraw(body: MessageBody<typeof Ask.drawFromMonkey>): void
  /** claims all reached targets */
  reqGainTarget(): void
  reqChooseWish(body: MessageBody<typeof Ask.wishOfMonkey>): void
  reqGainAscend(body: MessageBody<typeof Ask.claimMonkeyGift>): void
}

export class DemonMonkeyProxy extends BaseProxy implements HallRequests {
  override initEvents(): void {
    this.onMsg(Tell.monkeyHall, (_, body) => DemonMonkeyModel.ins.setEndTime(body))
  }

  /**
   * Arrow functions in fields keep `this`, so a request can be passed on as a callback without
   * losing its proxy.
   */
  reqDraw = (body: MessageBody<typeof Ask.drawFromMonkey>) => this.sendMsg(Ask.drawFromMonkey, body)
  reqGainTarget = () => this.sendMsg(Ask.claimMonkeyAwards, {})
  reqChooseWish = (body: MessageBody<typeof Ask.wishOfMonkey>) => this.sendMsg(Ask.wishOfMonkey, body)
  reqGainAscend = (body: MessageBody<typeof Ask.claimMonkeyGift>) => this.sendMsg(Ask.claimMonkeyGift, body)
}

export class FairyDemonHallProxy extends BaseProxy implements HallRequests {
  override initEvents(): void {
    this.onMsg(Tell.fairyHall, (_, body) => FairyDemonModel.ins.setEndTime(body))
  }

  reqDraw = (body: MessageBody<typeof Ask.drawFromFairy>) => this.sendMsg(Ask.drawFromFairy, body)
  reqGainTarget = () => this.sendMsg(Ask.claimFairyAwards, {})
  reqChooseWish = (body: MessageBody<typeof Ask.wishOfFairy>) => this.sendMsg(Ask.wishOfFairy, body)
  reqGainAscend = (body: MessageBody<typeof Ask.claimFairyGift>) => this.sendMsg(Ask.claimFairyGift, body)
}
