import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BaseWinComp, XList } from '../../ui'
import './AuctionItem'
import { AuctionModel, type AuctionTab } from './AuctionModel'

const [ENTER, LEAVE] = [1, 2]
const TAB_WIDTH = 172

/** Lists the goods of the day. The highest bidder gets them, or a player buys them at their fixed price. */
export class AuctionPage extends BaseWinComp<undefined> {
  private classify = 0

  override initEvents(): void {
    this.setOnClickButton('btnLog', () => zq.module.open(UIID.AuctionLogWin))
    this.setOnClickButton('btnMy', () => zq.module.open(UIID.AuctionMyWin))
    this.get('listTab')?.on('scrolling', this.drawArrows, this)
    this.get('listTab', XList)?.setSelectHandler((_: unknown, __: number, tab?: AuctionTab) =>
      this.choose(tab?.id ?? 0),
    )
    // after a reconnect the page asks for all goods again, since changes were missed
    this.addEvent('GameReconnectSuc', () => zq.proxy.auction.reqAuctionAction(ENTER))
  }

  override initView(): void {
    zq.proxy.auction.reqAuctionAction(ENTER)
    AuctionModel.ins.setStartRed()
    AuctionModel.ins.setFailRed()
    this.keepDrawn(this.drawTabs)
    this.keepDrawn(this.drawGoods)
  }

  /** Draws a tab for each kind of goods. When the chosen kind is sold out, the tab of all kinds is selected. */
  private drawTabs(): void {
    const tabs = AuctionModel.ins.getIdTabList()
    if (tabs.length === 1 && this.classify > 0) {
      // after a lost connection the list is empty until the server has sent it again
      return
    }
    const list = this.updateXList('listTab', tabs)
    list.selectedId = Math.max(
      0,
      tabs.findIndex(({ id }) => id === this.classify),
    )
    this.drawArrows()
  }

  /** Shows an arrow on each side where tabs are out of sight. */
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
