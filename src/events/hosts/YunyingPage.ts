import { YunUtils } from '../../app/events/YunUtils'
import { models, UIID } from '../../app/registry'
import type { ViewData } from '../../app/services'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, XList, XListItem } from '../../ui'
import type { EventConfig } from '../tables'
import type { YunBasePanel } from '../YunBasePanel'
import type { EventTab } from '../YunModel'
import { loadView } from './hosted'

const REOPEN_SECONDS = 1
const BADGE = [2, 2] as const

export interface EventPageData {
  /** number of the hub */
  readonly bigId: number
  readonly actId: number
  /** set to show this event without the others of its hub */
  readonly singleActId?: number
  /** data for the view of the requested event */
  readonly args?: ViewData
}

const eventsOf = (tabs: readonly EventTab[]): readonly number[] => tabs.map(({ actId }) => actId)

/** Shows all events of a hub, one behind each tab. */
export class YunyingPage extends BaseWinComp<EventPageData> {
  private _tabData: readonly EventTab[] = []
  /** views by activity; null while a view is loading */
  private readonly views = new Map<number, YunBasePanel | null>()
  private shownId = 0

  override initEvents(): void {
    this.addEvent('SelectedView', (_, actId) => this.onSelectedView(actId))
    this.addEvent('RemoveYYActivity', (_, { id }) => this.leave(id))
    this.addEvent('GlobalCloseUI', (_, closed) => closed !== UIID.YunyingPage && this.tellTitle())
  }

  override initView(): void {
    const tabs = this.get('actTab', XList, { repeatEventSingle: true })
    this.keepDrawn(this.drawTabs)
    tabs?.setSelectHandler((_: unknown, __: number, tab: EventTab | undefined) => this.onClickTab(tab))
    const first = this.tabFirstSelected
    this.select(first)
    // scrolls to the tab, which may be out of sight
    this.scheduleOnce(() => tabs?.bringOut(first))
  }

  private select(index: number): void {
    this.get('actTab', XList, { selectedId: index })
  }

  private get openTabs(): readonly EventTab[] {
    const { bigId, singleActId } = this._vdata
    const { YunModel } = models
    return singleActId
      ? [YunModel.getVdata(bigId, YunUtils.getChildType(singleActId)) ?? []].flat()
      : YunModel.getVdata(bigId)
  }

  private get chosen(): EventTab | undefined {
    return this.get('actTab', XList)?.selectedItem as EventTab | undefined
  }

  /** Draws the tabs anew when events have begun or ended. The selected one stays selected. */
  private drawTabs(): void {
    const { openTabs, chosen } = this
    if (eventsOf(openTabs).join() === eventsOf(this._tabData).join()) {
      return
    }
    this._tabData = openTabs
    this.updateXList('actTab', openTabs)
    this.dropEnded()
    if (openTabs.length === 0) {
      this.close()
    } else if (chosen) {
      this.select(Math.max(0, eventsOf(openTabs).indexOf(chosen.actId)))
    }
  }

  get tabFirstSelected(): number {
    const asked = this._tabData.findIndex(({ actId }) => actId === this._vdata.actId)
    const willing = this._tabData.findIndex(({ actId }) => models.YunModel.getModel(actId)?.checkOpenTab())
    return asked >= 0 ? asked : Math.max(0, willing)
  }

  // ---------------------------------------------------------------- views

  private async onClickTab(tab: EventTab | undefined): Promise<void> {
    if (!tab) {
      return
    }
    const { actId } = tab
    if (this.shownId !== actId) {
      this.views.get(this.shownId)?.onPause()
      this.shownId = actId
    }
    if (this.views.has(actId)) {
      this.views.get(actId)?.onResume()
      return
    }
    this.views.set(actId, null)
    const { args } = this._vdata
    const view = await loadView(this, {
      prefab: YunUtils.getPrefab(actId),
      load: YunUtils.getCls(actId),
      actId,
      args: actId === this._vdata.actId ? args : undefined,
    })
    if (view === null || !this.views.has(actId)) {
      // the event ended while its view was loading, or the view can be requested again
      this.views.delete(actId)
      view?.node.destroy()
      return
    }
    this.views.set(actId, view)
    if (this.shownId === actId) {
      view.onResume()
    } else {
      view.onPause()
    }
  }

  /** Sets the title of the top bar, which has that of a window if one was open when the page appeared. */
  private tellTitle(): void {
    if (this.views.get(this.shownId) && !zq.module.hasPopUp() && zq.layerMgr.topPage === UIID.YunyingPage) {
      this.dispatchEvent('ChangeTopTitile', this.shownId)
    }
  }

  private onSelectedView(actId: number): void {
    const index = this._tabData.findIndex((tab) => tab.actId === actId)
    if (index >= 0) {
      this.select(index)
      return
    }
    this.close()
    zq.timer.scheduleOnce(() => zq.module.open(actId), REOPEN_SECONDS)
  }

  /** Selects another event when one has ended or has nothing more to show. */
  private leave(id: number): void {
    this.keepDrawn(this.drawTabs)
    if (this.chosen?.actId === id) {
      this.select(0)
    }
  }

  private dropEnded(): void {
    for (const [actId, view] of this.views) {
      if (!this._tabData.some((tab) => tab.actId === actId)) {
        this.views.delete(actId)
        view?.node.destroy()
      }
    }
  }

  override onResume(data?: EventPageData): void {
    super.onResume(data)
    this.dispatchEvent('ChangeTopTitile', this.shownId || UIID.YunyingPage)
  }
}

/** Shows the picture of an event, bright if it is selected. */
export class YunyingTab extends XListItem<EventTab> {
  override initEvents(): void {
    this.setChanging(({ actId }) => models.YunModel.getModel(actId)?.checkOpenTab(true))
  }

  override dataChanged(): void {
    this.bindRed(this.data.redId, BADGE)
    this.selectChange()
  }

  override selectChange(): void {
    if (this.data) {
      const { actId } = this.data
      const config = models.YunModel.getModel(actId)?.getCfg()?.get('Config') as EventConfig | undefined
      this.updateImg('imgIcon', `picture@yunying/tabs/${config?.all_convert ?? actId}${this.selected ? '' : '_g'}`)
    }
  }
}

register('YunyingTab', YunyingTab)
