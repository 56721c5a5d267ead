import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BaseWinComp, XList } from '../../ui'
import { ActLoopFuDiView } from './ActLoopFuDiView'
import { ActLoopModel, eventsOf, type LoopTab } from './ActLoopModel'
import { ActLoopTargetView } from './ActLoopTargetView'
import { LOOP_GROUPS } from './groups'
import './LoopTabItem'

/** stands for the part that is already shown */
const SAME = -1

interface Asked {
  readonly tabIdx?: number
  readonly tabIdx2?: number
}

/** Shows the recurring events, one behind each tab. */
export class ActLoopPage extends BaseWinComp<Asked | undefined> {
  private tabs: readonly LoopTab[] = []
  private shown: LoopTab | undefined
  /** part that the next selected tab shows first */
  private part = 0

  override initEvents(): void {
    this.addEvent('ActLoopUpdateTabSelect', (_, event) => {
      this.get('targets', ActLoopTargetView, { isFirst: true })
      this.choose(Number(event))
    })
    this.get('iconList', XList)?.setSelectHandler((_: unknown, __: number, tab: LoopTab | undefined) => this.show(tab))
  }

  override initView(): void {
    zq.module.remove(UIID.CommonGainWin, true)
    this.keepDrawn(this.drawTabs)
  }

  /** Draws the tabs anew when events have begun or ended. The selected one stays selected. */
  private drawTabs(): void {
    const tabs = ActLoopModel.ins.getTabInfo()
    if (eventsOf(tabs) === eventsOf(this.tabs)) {
      return
    }
    this.tabs = tabs
    this.updateXList('iconList', tabs)
    if (tabs.length === 0) {
      this.setShown('targets', false)
      this.setShown('land', false)
    } else if (this.shown) {
      this.choose(this.shown.type, SAME)
    } else {
      this.choose(this._vdata?.tabIdx ?? 0, this._vdata?.tabIdx2)
    }
  }

  /** Selects the tab of an event, or that of its group. Without either the first tab with a badge is selected. */
  private choose(event: number, part = 0): void {
    const { tabs } = this
    const group = ActLoopModel.ins.getTabRdIds().findIndex((ids) => ids.includes(event))
    const own = tabs.findIndex(({ type }) => type === event)
    const akin = tabs.findIndex(({ idx }) => idx === group)
    const lit = tabs.findIndex(({ redId }) => zq.rd.checkRedTimes(redId) > 0)
    const index = [own, akin, lit].find((at) => at >= 0) ?? 0
    const parts = ActLoopModel.ins.getTabInfoById(tabs[index]?.type ?? 0)
    this.part = part || parts.findIndex(({ id }) => id === event)
    this.select(index)
  }

  private select(index: number): void {
    const list = this.get('iconList', XList, { repeatEventSingle: true })
    if (list && index < this.tabs.length) {
      list.scrollTo(index)
      list.selectedId = index
    }
  }

  private show(tab: LoopTab | undefined): void {
    if (!tab) {
      return
    }
    this.shown = tab
    const isLand = LOOP_GROUPS[tab.idx]?.panel === 'land'
    this.setShown('targets', !isLand)
    this.setShown('land', isLand)
    if (isLand) {
      this.get('land', ActLoopFuDiView)?.setData(tab)
    } else {
      this.get('targets', ActLoopTargetView, { tabIdx2: this.part })?.setData(tab)
    }
    this.part = SAME
    this.dispatchEvent('ChangeTopTitile', UIID.ActLoopPage)
  }

  override onDestroy(): void {
    super.onDestroy()
    zq.gms.dispatchEvent('AlertWinClose')
  }
}
