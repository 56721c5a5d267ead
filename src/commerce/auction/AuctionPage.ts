import { Ask } from '../../../proto'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BaseWinComp, XList } from '../../ui'
import './AuctionItem'
import { AuctionModel, type AuctionTab } from './AuctionModel'

const ACTION = Ask.watchAuction
const [ENTER, LEAVE] = [1, 2]
const TAB_WIDTH = 172

/** Today's goods: whoever bids most gets them, or buys them out. */
export class AuctionPage extends BaseWinComp<undefined> {
  private tabs: AuctionTab[] = []
  private classify = -1

  override initEvents(): void {
    this.setOnClickButton('btnLog', () => zq.module.open(UIID.AuctionLogWin))
    this.setOnClickButton('btnMy', () => zq.module.open(UIID.AuctionMyWin))
    this.get('listTab')?.on('scrolling', this.drawArrows, this)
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
    this.drawArrows()
  }

  /** They lead to tabs that can't be seen. */
  private drawArrows(): void {
    const list = this.get('listTab', XList)
    const passed = Math.abs(list?.getScrollNowVal().x ?? 0)
    const longest = Math.abs(list?.getScrollMaxVal().x ?? 0)
    this.get('imgPrev', passed >= TAB_WIDTH)
    this.get('imgNext', longest - passed >= TAB_WIDTH)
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
