import { Ask, Tell } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { AuctionModel } from './AuctionModel'

const ENTER = 1

export class AuctionProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(Tell.lot, (_, listing) => AuctionModel.ins.setList(listing))
    this.onMsg(Tell.outbid, (_, lost) => {
      zq.module.open(UIID.AuctionFailWin, lost)
      AuctionModel.ins.setFailRed(1)
    })
    this.onMsg(Tell.auctionLog, (_, line) => AuctionModel.ins.setLogList(line))
    this.onResActionSuc(Ask.watchAuction, (_, { action }) => {
      AuctionModel.ins.isInin = action === ENTER
    })
  }

  reqAuctionBidding(uniq_id: number, price: number, is_one: number): void {
    this.sendMsg(Ask.bid, { uniq_id, price, is_one })
  }

  /** 1 to enter, 2 to leave */
  reqAuctionAction(action: number): void {
    AuctionModel.ins.clearList()
    this.sendMsg(Ask.watchAuction, { action })
  }

  reqAuctionLike(uniq_id: number): void {
    this.sendMsg(Ask.likeLot, { uniq_id })
  }

  reqAuctionLog(): void {
    AuctionModel.ins.clearLogList()
    this.sendMsg(Ask.auctionLog, { msg: 1 })
  }
}
