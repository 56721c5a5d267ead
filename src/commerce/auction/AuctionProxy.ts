/*
 * Connects the server's auction messages with `AuctionModel` and gathers lost bids into one
 * window. Listings and log lines go straight to the model, and the request methods only send. Lost
 * bids take a longer way: `onLost` merges them into `lost`, and `showLost` opens the window later,
 * through `zq.layerMgr.onceFree`.
 */
import type { Message } from '../../../proto'
import { Ask, Tell } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'
import { combineItems } from '../../app/items/props'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { AuctionModel } from './AuctionModel'

type Lost = Message<'Res_Auction_Fail'>

export class AuctionProxy extends BaseProxy {
  /** lost bids that the window shows */
  private lost: Lost = { ids: [], return_items: [] }
  /** they are shown later */
  private isWaiting = false

  override initEvents(): void {
    this.onMsg(Tell.lot, (_, listing) => AuctionModel.ins.setList(listing))
    this.onMsg(Tell.outbid, (_, lost) => this.onLost(lost))
    this.onResActionSuc(Ask.auctionLog, () => AuctionModel.ins.log.end())
    this.onMsg(Tell.auctionLog, (_, line) => AuctionModel.ins.log.add(line))
  }

  /** Shows lost bids. New ones are added to those that the window shows, or that are still to be shown. */
  private onLost(more: Lost): void {
    // If no window is open or due, the bids in `lost` were shown before. They are dropped, or
    // their refunds would be counted twice.
    const isOpen = zq.module.has(UIID.AuctionFailWin)
    const lost = isOpen || this.isWaiting ? [this.lost, more] : [more]
    // Amounts travel as strings, so they become numbers for adding and strings again for the
    // window.
    const pairs = lost.flatMap(({ return_items }) =>
      return_items.map(({ key, value }) => [key, Number(value)] as const),
    )
    const return_items = combineItems(pairs).map(([key, value]) => ({ key, value: String(value) }))
    this.lost = { ids: lost.flatMap(({ ids }) => ids), return_items }
    // The open window was given the older data, so it is removed and opened again with the merged
    // bids.
    if (isOpen) {
      zq.module.remove(UIID.AuctionFailWin)
    }
    // One callback is enough, since `showLost` reads `lost` only when it runs and so includes bids
    // that came meanwhile.
    if (!this.isWaiting) {
      this.isWaiting = true
      zq.layerMgr.onceFree(() => this.showLost())
    }
    AuctionModel.ins.setFailRed(1)
  }

  private showLost(): void {
    this.isWaiting = false
    zq.module.open(UIID.AuctionFailWin, this.lost)
  }

  reqAuctionBidding(uniq_id: number, price: number, is_one: number): void {
    this.sendMsg(Ask.bid, { uniq_id, price, is_one })
  }

  /** 1 to enter, 2 to leave */
  reqAuctionAction(action: number): void {
    // Empties the list before sending, so that the answer to an enter request builds it anew.
    AuctionModel.ins.clearList()
    this.sendMsg(Ask.watchAuction, { action })
  }

  reqAuctionLike(uniq_id: number): void {
    this.sendMsg(Ask.likeLot, { uniq_id })
  }

  reqAuctionLog(): void {
    this.sendMsg(Ask.auctionLog, { msg: 1 })
  }
}
