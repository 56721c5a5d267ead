/*
 * Connects the wonderland's messages with WonderLandModel: what the server tells goes into the
 * model, which informs the views, and each request method sends one message. Cells are addressed
 * by the same number, starting at 1, that the board uses as key.
 */
import { Ask, Tell } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'
import { zq } from '../../app/zq'
import { WonderLandModel } from './WonderLandModel'

export class WonderLandProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(Tell.wonderPass, (_, body) => WonderLandModel.ins.updatePass(body))
    // An empty list is stored as null, the model's sign for having no board. The event goes out in
    // both cases, so its listeners must cope with null.
    this.onMsg(Tell.wonderMap, (_, { maps }) =>
      WonderLandModel.ins.setWonderLandData('map', maps.length > 0 ? maps : null, 'UpdateWonderLandMap'),
    )
    this.onMsg(Tell.wonderAward, (_, body) => WonderLandModel.ins.updateSuccAward(body))
    this.onMsg(Tell.wonderCell, (_, body) => WonderLandModel.ins.updateCell(body))
    this.onMsg(Tell.wonderHp, (_, { list }) => WonderLandModel.ins.updateHp(list))
    // this event only comes after a successful request, with the request's data
    this.onResActionSuc(Ask.reviveInWonderland, (_, { pos }) => zq.gms.dispatchEvent('PartnerRevive', pos))
  }

  reqClickCell(index: number): void {
    this.sendMsg(Ask.uncoverCell, { index })
  }

  reqReceiveBox(index: number): void {
    this.sendMsg(Ask.openWonderBox, { index })
  }

  reqMark(index: number): void {
    this.sendMsg(Ask.markCell, { index })
  }

  reqCanelMark(index: number): void {
    this.sendMsg(Ask.unmarkCell, { index })
  }

  /** @public */
  reqEnter(): void {
    this.sendMsg(Ask.wonderland, { msg: 1 })
  }

  reqEnterNext(index: number): void {
    this.sendMsg(Ask.leaveWonderFloor, { index })
  }

  /**
   * `pos` is the unit's place in the team; once the request succeeds, it returns as the data of
   * `PartnerRevive`.
   */
  reqParterRevive(pos: number): void {
    this.sendMsg(Ask.reviveInWonderland, { pos })
  }

  reqJump(): void {
    this.sendMsg(Ask.jumpInWonderland, {})
  }
}
