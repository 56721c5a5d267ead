import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BaseWinComp, XList } from '../../ui'
import './AuctionItem'
import { AuctionModel, type AuctionTab } from './AuctionModel'

const [ENTER, LEAVE] = [1, 2]
const TAB_WIDTH = 172

/** Today's goods: whoever bids most gets them, or buys them out. */
export class AuctionPage extends BaseWinComp<undefined> {
  private classify = 0

  override initEvents(): void {
    this.setOnClickButton('btnLog', () => zq.module.open(UIID.AuctionLogWin))
    this.setOnClickButton('btnMy', () => zq.module.open(UIID.AuctionMyWin))
    this.get('listTab')?.on('scrolling', this.drawArrows, this)
    this.get('listTab', XList)?.setSelectHandler((_: unknown, __: number, tab?: AuctionTab) =>
      this.choose(tab?.id ?? 0),
    )
    // what changed while the line was down comes with the next entry
    this.addEvent('GameReconnectSuc', () => zq.proxy.auction.reqAuctionAction(ENTER))
  }

  override initView(): void {
    zq.proxy.auction.reqAuctionAction(ENTER)
    AuctionModel.ins.setStartRed()
    AuctionModel.ins.setFailRed()
    this.keepDrawn(this.drawTabs)
    this.keepDrawn(this.drawGoods)
  }

  /** A kind has the name of what is there now; one that is sold out leaves the player with all kinds. */
  private drawTabs(): void {
    const tabs = AuctionModel.ins.getIdTabList()
    if (tabs.length === 1 && this.classify > 0) {
      // the line was lost, and all that is for sale is told anew
      return
    }
    const list = this.updateXList('listTab', tabs)
    list.selectedId = Math.max(
      0,
      tabs.findIndex(({ id }) => id === this.classify),
    )
    this.drawArrows()
  }

  /** They lead to tabs that can't be seen. */
  private drawArrows(): void {
    const list = this.get('listTab', XList)
    const passed = Math.abs(list?.getScrollNowVal().x ?? 0)
    const longest = Math.abs(list?.getScrollMaxVal().x ?? 0)
    this.setShown('imgPrev', passed >= TAB_WIDTH)
    this.setShown('imgNext', longest - passed >= TAB_WIDTH)
  }

  private choose(classify: number): void {
    if (classify !== this.classify) {
      this.classify = classify
      this.keepDrawn(this.drawGoods)
    }
  }

  private drawGoods(): void {
    this.updateXList('listGoods', AuctionModel.ins.getListById(this.classify))
  }

  override onDispose(): void {
    zq.proxy.auction.reqAuctionAction(LEAVE)
  }
}
