import { BaseProxy } from '../../app/BaseProxy'
import { zq } from '../../app/zq'
import { WonderLandModel } from './WonderLandModel'

export class WonderLandProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(33501, (_, body) => WonderLandModel.ins.updatePass(body))
    this.onMsg(33502, (_, { maps }) =>
      WonderLandModel.ins.setWonderLandData('map', maps.length > 0 ? maps : null, 'UpdateWonderLandMap'),
    )
    this.onMsg(33504, (_, body) => WonderLandModel.ins.updateSuccAward(body))
    this.onMsg(33506, (_, body) => WonderLandModel.ins.updateCell(body))
    this.onMsg(33507, (_, { list }) => WonderLandModel.ins.updateHp(list))
    // it hears only of requests that were honoured, with what they were about
    this.onResActionSuc(13509, (_, { pos }) => zq.gms.dispatchEvent('PartnerRevive', pos))
  }

  reqClickCell(index: number): void {
    this.sendMsg(13501, { index })
  }

  reqReceiveBox(index: number): void {
    this.sendMsg(13502, { index })
  }

  reqMark(index: number): void {
    this.sendMsg(13503, { index })
  }

  reqCanelMark(index: number): void {
    this.sendMsg(13508, { index })
  }

  reqEnter(): void {
    this.sendMsg(13504, { msg: 1 })
  }

  reqEnterNext(index: number): void {
    this.sendMsg(13507, { index })
  }

  reqParterRevive(pos: number): void {
    this.sendMsg(13509, { pos })
  }

  reqJump(): void {
    this.sendMsg(13510, {})
  }
}
