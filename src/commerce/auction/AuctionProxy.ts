import { BaseProxy } from '../../app/BaseProxy'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { AuctionModel } from './AuctionModel'

const ENTER = 1

export class AuctionProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(40301, (_, listing) => AuctionModel.ins.setList(listing))
    this.onMsg(40302, (_, lost) => {
      zq.module.open(UIID.AuctionFailWin, lost)
      AuctionModel.ins.setFailRed(1)
    })
    this.onMsg(40303, (_, line) => AuctionModel.ins.setLogList(line))
    this.onResActionSuc(20302, (_, { action }) => {
      AuctionModel.ins.isInin = action === ENTER
    })
  }

  reqAuctionBidding(uniq_id: number, price: number, is_one: number): void {
    this.sendMsg(20301, { uniq_id, price, is_one })
  }

  /** 1 to enter, 2 to leave */
  reqAuctionAction(action: number): void {
    AuctionModel.ins.clearList()
    this.sendMsg(20302, { action })
  }

  reqAuctionLike(uniq_id: number): void {
    this.sendMsg(20303, { uniq_id })
  }

  reqAuctionLog(): void {
    AuctionModel.ins.clearLogList()
    this.sendMsg(20304, { msg: 1 })
  }
}
