/*
 * Switches between the egg, the packs and the targets within one page. A tab is chosen by its
 * index through `select`, which changes the selection of the list; the list's handler then calls
 * `show` to swap the background and the panel. The three views are imported for their effect
 * alone: they register the classes that the panels use.
 */
import { Layout, register } from '../../engine'
import { BasePanelComp, BaseWinComp, XList, XListItem } from '../../ui'
import { XianLingRed as Red } from './XianLingModel'
import './XianLingShopView'
import './XianLingTargetView'
import './XianLingView'

interface Tab {
  readonly icon: string
  readonly red: readonly number[]
  readonly bg: string
  /** position of the background on tall phones */
  readonly pin: { readonly top?: number; readonly centreY?: number }
  readonly panel: string
}
/** below the bar at the top, so that the text in the picture can be read */
const BELOW_BAR = { top: 112 }
/**
 * The order matters, since other views choose tabs by index: the targets send the player to 0 and
 * `XianLingWin` opens the packs with 1.
 */
const TABS: readonly Tab[] = [
  { icon: 'icon_fuhua', red: [Red.free, Red.ten], bg: 'hatch3_bg#bg_xlfh', pin: { centreY: 0 }, panel: 'nodeFuhua' },
  { icon: 'icon_shop', red: [Red.pack], bg: 'hatch3_bg#bg_xianlin', pin: BELOW_BAR, panel: 'nodeShop' },
  { icon: 'icon_mb', red: [Red.target], bg: 'welfare6_bg#bg_xldb', pin: BELOW_BAR, panel: 'nodeTarget' },
]

/** Shows the call for spirits with an egg, its packs, and its targets. */
export class XianLingPage extends BaseWinComp<{ readonly tabIdx?: number } | undefined> {
  override initEvents(): void {
    this.get('listTab', XList, { repeatEventSingle: true })?.setSelectHandler(
      (_: unknown, __: number, tab: Tab | undefined) => this.show(tab),
    )
    this.addEvent('XianlingSelectIndex', (_, { idx }) => this.select(idx))
  }

  override initView(): void {
    this.updateXList('listTab', TABS)
    // Selects through the scheduler, after the list has been given its tabs. Without an index the
    // first tab opens.
    this.scheduleOnce(() => this.select(this._vdata?.tabIdx ?? 0))
  }

  private select(index: number): void {
    this.get('listTab', XList, { selectedId: index })
  }

  private show(tab: Tab | undefined): void {
    if (!tab) {
      return
    }
    this.updateImg('bg', tab.bg)
    this.get('bg', Layout, { pin: { centreX: 0, ...tab.pin } })
    // Hides all panels first, so that the one of the previous tab does not stay beside the new
    // one.
    for (const { panel } of TABS) {
      this.setShown(panel, false)
    }
    this.get(tab.panel, BasePanelComp)?.loadPanel()
  }
}

const BADGE = [2, 2] as const

export class XianLingTabItem extends XListItem<Tab> {
  override dataChanged(): void {
    this.bindRed(this.data.red, BADGE)
    this.selectChange()
  }

  override selectChange(): void {
    // The selection can change before the cell has data; `dataChanged` then sets the icon later.
    // An unselected tab uses a name such as "icon_shop_off".
    if (this.data) {
      this.updateImg('imgIcon', `hatch3_icon#${this.data.icon}${this.selected ? '' : '_off'}`)
    }
  }
}

register('XianLingPage', XianLingPage)
register('XianLingTabItem', XianLingTabItem)
