/*
 * Switches between two panels of draws and keeps the top bar in step with the one shown. A
 * selection in the tab list runs through choose, which checks that the tab is open to the player,
 * shows its node, loads its panel and then sends title and currencies. The field at holds the
 * chosen tab, and the top bar and the prize list depend on it.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { ShopEnum } from '../../../app/items/ShopEnum'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { type BasePanelComp, BaseWinComp, XList, XListItem } from '../../../ui'
import { TreasureVal } from '../TreasureModel'
import './TanBaoView'
import './ZhenBaoView'
import { hasPack } from './ZhuanXiangWin'

interface PageTab {
  readonly node: string
  readonly openId: string
  readonly image: string
  readonly red: readonly number[]
}

const { Red } = TreasureVal
/**
 * The order matters: the index of a tab also goes to FindBabyInfoWin as tabIdx, where 0 stands for
 * Config_n and 1 for Config_h.
 */
const TABS: readonly PageTab[] = [
  { node: 'nodeTanBao', openId: '802#1', image: 'tbg', red: [Red.today] },
  { node: 'nodeZhenBao', openId: '802#1#1', image: 'zbd', red: [Red.freezb] },
]

/** Shows the draws of artifacts: 探宝阁, and 珍宝阁 with the best ones. */
export class XunBaoPage extends BaseWinComp<{ readonly tabIdx2?: number } | undefined> {
  /**
   * No tab is chosen at -1. So the first choice of tab 0 counts as a change, and tellTop sends
   * nothing before it.
   */
  private at = -1

  override initEvents(): void {
    this.get('listTab', XList)?.setSelectHandler((_: unknown, at: number) => this.choose(at))
    this.setOnClickButton('btnGift', () => zq.module.openModule(UIID.ZhuanXiangWin))
    this.setOnClickButton('btnShop', () => zq.module.showShop(ShopEnum.ID.Shenqi))
    this.setOnClickButton('btnAward', () => zq.module.open(UIID.FindBabyInfoWin, { tabIdx: this.at }))
    this.bindRed(Red.xb_free, undefined, 'btnShop')
    this.addEvent('XunbaoSheidClick', (_, isOn) => this.setShown('nodeClick', isOn))
    this.addEvent('GlobalCloseUI', () => this.tellCurrencies())
  }

  override initView(): void {
    this.updateXList('listTab', TABS).selectedId = this._vdata?.tabIdx2 === 1 ? 1 : 0
    this.keepDrawn(this.drawGift)
  }

  private choose(at: number): void {
    const tab = TABS[at]
    // Also ends the call that may follow when a refused choice sets the selection back to this.at.
    if (!tab || at === this.at) {
      return
    }
    if (!GameUtils.checkOpenLimit(tab.openId)) {
      // Moves the mark in the list back to the tab whose panel is still shown.
      this.get('listTab', XList, { selectedId: this.at })
      return
    }
    for (const { node } of TABS) {
      this.setShown(node, node === tab.node)
    }
    this.at = at
    this.updateImg('imgBg', `findbaby1_bg#bg_${tab.image}`)
    // The panel is recognised by its loadPanel method, not by its class, so one lookup serves both
    // tabs.
    const panel = this.get(tab.node)?.components.find((one) => 'loadPanel' in one) as BasePanelComp | undefined
    panel?.loadPanel()
    this.tellTop()
  }

  // ---------------------------------------------------------------- the top bar

  private tellTop(): void {
    const openId = TABS[this.at]?.openId
    if (openId) {
      this.dispatchEvent('ChangeTopTitile', openId)
      this.tellCurrencies()
    }
  }

  private tellCurrencies(): void {
    const look = zq.cfg
      .get('Systemopen')
      .get('SystemCurrency')
      .get(TABS[this.at]?.openId ?? '')
    // Without a row for the tab an empty list is sent, so the event goes out in every case.
    this.dispatchEvent('UpdateTopCurrency', [...(look?.currency ?? [])])
  }

  override onResume(): void {
    super.onResume()
    // Sent again here because choose sends it only when the tab changes.
    this.tellTop()
  }

  // ---------------------------------------------------------------- packs

  private drawGift(): void {
    this.setShown('btnGift', GameUtils.checkOpenLimit(UIID.ZhuanXiangWin, false) && hasPack())
  }

  override close(): void {
    super.close()
    // The left menu is asked for only if the guide step wasn't triggered.
    if (!zq.guide.logic.trigger91001011()) {
      zq.gms.dispatchEvent('GoOpenLeftMenu')
    }
  }
}

export class XunBaoTabItem extends XListItem<PageTab> {
  override dataChanged(): void {
    this.bindRed(this.data.red, [0, 0])
    this.selectChange()
  }

  override selectChange(): void {
    // The selection can change before the item has data; dataChanged then calls this again. For
    // the image tbg the icon is tab_tbg, or tab_tbg2 when selected.
    if (this.data) {
      this.updateImg('imgIcon', `findbaby1_zh#tab_${this.data.image}${this.selected ? 2 : ''}`)
    }
  }
}

register('XunBaoTabItem', XunBaoTabItem)
