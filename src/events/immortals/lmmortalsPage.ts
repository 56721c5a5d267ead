/*
 * Switches between the three parts of the feast. initView fills the tab list and schedules the
 * selection of the wanted tab; the list's handler then calls show, which reveals one panel and
 * passes the page's data to it. The views are imported for their register calls, so that their
 * names are known when the layout needs them.
 */
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { type BasePanelComp, BaseWinComp, XList, XListItem } from '../../ui'
import './ImmortalsGiftView'
import { ImmortalsVal, NEW_PACK } from './ImmortalsModel'
import './ImmortalsRechargeView'
import './ImmortalsTargetView'

interface Tab {
  readonly icon: string
  readonly red: number
  readonly panel: string
}
/**
 * The position of a row is what tabIdx counts, so moving a row changes which part a caller opens.
 */
const TABS: readonly Tab[] = [
  { icon: 'icon_chuangshixianzun_', red: ImmortalsVal.Red.task, panel: 'targetView' },
  { icon: 'icon_leichonjiangli_', red: ImmortalsVal.Red.charge, panel: 'rechargeView' },
  { icon: 'icon_xianzunlibao_', red: ImmortalsVal.Red.gift, panel: 'giftView' },
]
const BADGE = [2, 2] as const

export type ImmortalsData = { readonly tabIdx?: number } | undefined

/** Shows the immortals' feast, one part behind each tab. */
export class lmmortalsPage extends BaseWinComp<ImmortalsData> {
  private shown: Tab | undefined

  override initView(): void {
    this.updateXList('iconList', TABS).setSelectHandler((_: unknown, at: number) => this.show(TABS[at]))
    // The handler is set by then, so this selection can reach show.
    this.scheduleOnce(() => this.select(Number(this._vdata?.tabIdx ?? 0)))
  }

  private select(selectedId: number): void {
    // A tabIdx without a tab, such as 3, selects nothing.
    if (TABS[selectedId]) {
      this.get('iconList', XList, { selectedId })?.scrollTo(selectedId)
    }
  }

  private show(tab: Tab | undefined): void {
    // Choosing the open tab again must not set the data of its panel a second time.
    if (!tab || tab === this.shown) {
      return
    }
    this.shown = tab
    for (const { panel } of TABS) {
      this.setShown(panel, panel === tab.panel)
    }
    // The panel's component is recognised by its loadPanel member, as the node can hold others
    // too.
    const panel = this.get(tab.panel)?.components.find((one) => 'loadPanel' in one) as BasePanelComp | undefined
    panel?.setData(this._vdata)
    this.dispatchEvent('ChangeTopTitile', UIID.ImmortalsActPage)
  }

  override onDestroy(): void {
    super.onDestroy()
    zq.gms.dispatchEvent('AlertWinClose')
  }
}

export class ImmortalsTab extends XListItem<Tab> {
  override dataChanged(): void {
    const { red } = this.data
    // On the gift tab, the badge of a new pack takes precedence over the usual one.
    const isNew = red === ImmortalsVal.Red.gift && zq.rd.checkRedTimes(NEW_PACK) > 0
    this.bindRed(isNew ? NEW_PACK : red, BADGE)
    this.selectChange()
  }

  override selectChange(): void {
    // The selection can change before the item has data.
    if (this.data) {
      this.updateImg('imgIcon', `lmmortals4#${this.data.icon}${this.selected ? 1 : 2}`)
    }
  }
}

register('ImmortalsTab', ImmortalsTab)
