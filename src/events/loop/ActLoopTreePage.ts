/*
 * Hosts the tree view and the tabs of the running tree events. `drawTabs` fills the list, `select`
 * picks the first tab, and the list's handler passes that tab to the view through `show`. A
 * request to select an event also leads to the first tab, whichever event it names.
 */
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BaseWinComp, XList } from '../../ui'
import { ActLoopModel, eventsOf, type LoopTab } from './ActLoopModel'
import { ActLoopTreeView } from './ActLoopTreeView'
import './LoopTabItem'

/** The page of the wishing tree. */
export class ActLoopTreePage extends BaseWinComp<undefined> {
  private tabs: readonly LoopTab[] = []

  override initEvents(): void {
    this.addEvent('ActLoopUpdateTabSelect', () => this.select())
    const list = this.get('iconList', XList, { repeatEventSingle: true })
    list?.setSelectHandler((_: unknown, __: number, tab: LoopTab | undefined) => this.show(tab))
  }

  override initView(): void {
    zq.module.remove(UIID.CommonGainWin, true)
    this.keepDrawn(this.drawTabs)
  }

  private drawTabs(): void {
    const tabs = ActLoopModel.ins.getTreeTab()
    // Compares event numbers only, so a redraw with the same events leaves the list and its
    // selection alone.
    if (eventsOf(tabs) !== eventsOf(this.tabs)) {
      this.tabs = tabs
      this.updateXList('iconList', tabs)
      // Put off until after this draw, so that the list has its new tabs before one is selected.
      this.scheduleOnce(() => this.select())
    }
  }

  private select(): void {
    if (this.tabs.length > 0) {
      this.get('iconList', XList, { selectedId: 0 })
    }
  }

  private show(tab: LoopTab | undefined): void {
    if (tab) {
      this.get('tree', ActLoopTreeView)?.setData(tab)
      this.dispatchEvent('ChangeTopTitile', UIID.ActLoopTreePage)
    }
  }

  override onDestroy(): void {
    super.onDestroy()
    zq.gms.dispatchEvent('AlertWinClose')
  }
}
