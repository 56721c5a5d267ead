/*
 * Hosts two draw views behind tabs and shows one at a time. A choice in the tab list reaches
 * choose, which shows the view, loads its panel and sends the matching currencies to the top bar.
 * The index of the chosen tab is shared state: tellCurrencies reads it again whenever the page
 * resumes or an alert or gain window closes.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BasePanelComp, BaseWinComp, XList, XListItem } from '../../ui'
import '../hunt/page/TreasureView'
import { TreasureVal } from '../hunt/TreasureModel'
import { FindBabyVal } from './FindBabyModel'
import './FindBabyView'

interface Tab {
  readonly openId: string
  /** row with the currencies of the top bar */
  readonly costs: string
  readonly image: string
  readonly red: readonly number[]
  readonly node: string
}
/**
 * The order matters: tabIdx and the index from the tab list both point into this array, so 1 is
 * the bonds tab.
 */
const TABS: readonly Tab[] = [
  { openId: '802', costs: '802', image: 'findbaby1#tab_cbg', red: [TreasureVal.Red.today], node: 'TreasureView' },
  // 802#1 is also the first tab of the treasure page, whose draws have another price
  { openId: '802#1', costs: '803#1', image: 'findbaby2#tab_xgqy', red: [FindBabyVal.Red.free], node: 'FindBabyView' },
]

/** Shows the older draws for artifacts and bonds. */
export class FindBabyPage extends BaseWinComp<{ readonly tabIdx?: number } | undefined> {
  /**
   * Starts outside the array so that the first choice of tab 0 is not taken for a repeated one.
   */
  private at = -1

  override initEvents(): void {
    this.get('tabNode', XList)?.setSelectHandler((_: unknown, at: number) => this.choose(at))
    this.addEvent('AlertWinClose', () => this.tellCurrencies())
    this.addEvent('CommonGainWinClose', () => this.tellCurrencies())
    this.addEvent('XunbaoSheidClick', (_, isOn) => this.setShown('nodeClick', isOn))
  }

  override initView(): void {
    const open = TABS.filter(({ openId }) => GameUtils.checkOpenLimit(openId, false))
    if (open.length === TABS.length) {
      this.updateXList('tabNode', open).selectedId = this._vdata?.tabIdx ?? 0
    } else {
      // With a tab locked, the list gets no rows and the first view is shown directly, whatever
      // tabIdx asks for.
      this.choose(0)
    }
  }

  private choose(at: number): void {
    const tab = TABS[at]
    if (!tab || at === this.at) {
      return
    }
    this.at = at
    for (const { node } of TABS) {
      this.setShown(node, node === tab.node)
    }
    this.get(tab.node, BasePanelComp)?.loadPanel()
    this.tellCurrencies()
  }

  private tellCurrencies(): void {
    const looks = zq.cfg.get('Systemopen').get('SystemCurrency')
    this.dispatchEvent('UpdateTopCurrency', looks.get(TABS[this.at]?.costs ?? '')?.currency)
  }

  override onResume(): void {
    super.onResume()
    this.tellCurrencies()
  }

  override close(): void {
    super.close()
    zq.gms.dispatchEvent('GoOpenLeftMenu')
  }
}

export class FindBabyTabItem extends XListItem<Tab> {
  override dataChanged(): void {
    this.bindRed(this.data.red)
    this.selectChange()
  }

  override selectChange(): void {
    if (this.data) {
      // The bonds tab uses findbaby2#tab_xgqy when selected and findbaby2#tab_xgqy_off otherwise.
      this.updateImg('imgIcon', `${this.data.image}${this.selected ? '' : '_off'}`)
    }
  }
}

register('FindBabyPage', FindBabyPage)
register('FindBabyTabItem', FindBabyTabItem)
