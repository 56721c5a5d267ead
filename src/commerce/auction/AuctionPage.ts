import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BaseWinComp, XList } from '../../ui'
import './AuctionItem'
import { AuctionModel, type AuctionTab } from './AuctionModel'

const ACTION = 20302
const [ENTER, LEAVE] = [1, 2]

/** Today's goods: whoever bids most gets them, or buys them out. */
export class AuctionPage extends BaseWinComp<undefined> {
  private tabs: AuctionTab[] = []
  private classify = -1

  override initEvents(): void {
    this.setOnClickButton('btnLog', () => zq.module.open(UIID.AuctionLogWin))
    this.setOnClickButton('btnMy', () => zq.module.open(UIID.AuctionMyWin))
    this.addEvent('AuctionDataUpdate', this.drawGoods)
    this.onResActionSuc(ACTION, this.onEntered)
    // what changed while the line was down comes with the next entry
    this.addEvent('GameReconnectSuc', () => zq.proxy.auction.reqAuctionAction(ENTER))
  }

  override initView(): void {
    zq.proxy.auction.reqAuctionAction(ENTER)
    AuctionModel.ins.setStartRed()
    AuctionModel.ins.setFailRed()
  }

  private onEntered(): void {
    this.tabs = AuctionModel.ins.getIdTabList()
    this.classify = -1
    this.updateXList('listTab', this.tabs)
    const list = this.get('listTab', XList)
    list?.setSelectHandler((_: unknown, at: number) => this.choose(this.tabs[at]?.id ?? 0))
    if (list) {
      list.selectedId = 0
    }
    this.choose(0)
  }

  private choose(classify: number): void {
    if (classify !== this.classify) {
      this.classify = classify
      this.drawGoods()
    }
  }

  private drawGoods(): void {
    this.updateXList('listGoods', AuctionModel.ins.getListById(Math.max(0, this.classify)))
  }

  override onDispose(): void {
    zq.proxy.auction.reqAuctionAction(LEAVE)
  }
}
