import { BaseProxy } from '../../../app/BaseProxy'
import type { MessageBody } from '../../../app/registry'
import { DemonMonkeyModel } from './DemonMonkeyModel'
import { FairyDemonModel } from './FairyDemonModel'

/** What can be asked for in either hall. */
export interface HallRequests {
  reqDraw(body: MessageBody<18901>): void
  /** claims all that is due */
  reqGainTarget(): void
  reqChooseWish(body: MessageBody<18903>): void
  reqGainAscend(body: MessageBody<18904>): void
}

export class DemonMonkeyProxy extends BaseProxy implements HallRequests {
  override initEvents(): void {
    this.onMsg(38901, (_, body) => DemonMonkeyModel.ins.setEndTime(body))
  }

  reqDraw = (body: MessageBody<18901>) => this.sendMsg(18901, body)
  reqGainTarget = () => this.sendMsg(18902, {})
  reqChooseWish = (body: MessageBody<18903>) => this.sendMsg(18903, body)
  reqGainAscend = (body: MessageBody<18904>) => this.sendMsg(18904, body)
}

export class FairyDemonHallProxy extends BaseProxy implements HallRequests {
  override initEvents(): void {
    this.onMsg(40101, (_, body) => FairyDemonModel.ins.setEndTime(body))
  }

  reqDraw = (body: MessageBody<20101>) => this.sendMsg(20101, body)
  reqGainTarget = () => this.sendMsg(20102, {})
  reqChooseWish = (body: MessageBody<20103>) => this.sendMsg(20103, body)
  reqGainAscend = (body: MessageBody<20104>) => this.sendMsg(20104, body)
}
