import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { register } from '../../engine'
import { RankEnum } from '../../ranks/RankEnum'
import { BaseWinComp, XList, XListItem } from '../../ui'
import { SawActConst, SawRedConst } from './loopRaces'
import { SawingLogsView } from './SawingLogsView'

const { Type } = RankEnum
const BADGE = [2, 2] as const

interface Tab {
  /** number of the tab in links */
  readonly tab: number
  /** type of the ranking */
  readonly type: number
}
/** each ranking has a panel of its own, which is loaded when its tab is first selected */
const TABS: readonly Tab[] = [
  { tab: 5, type: Type.hatchLogs },
  { tab: 7, type: Type.XianlingLogs },
  { tab: 15, type: Type.BaoCangLogs },
  { tab: 17, type: Type.XunXianLogs },
  { tab: 9, type: Type.NewVelmoraLogs },
  { tab: 13, type: Type.TreeLoopLogs },
]

const typesOf = (tabs: readonly Tab[]): string => tabs.map(({ type }) => type).join()

export type RakingActData = { readonly tabIdx?: number } | undefined

/** Shows the rankings of recurring events, one behind each tab. */
export class RakingActPage extends BaseWinComp<RakingActData> {
  private tabs: readonly Tab[] = []
  private shown: Tab | undefined

  override initEvents(): void {
    this.get('listTab', XList)?.setSelectHandler((_: unknown, at: number) => this.show(this.tabs[at]))
  }

  override initView(): void {
    this.keepDrawn(this.drawTabs)
    const wanted = this.tabs.findIndex(({ tab }) => tab === Number(this._vdata?.tabIdx))
    this.scheduleOnce(() => this.select(Math.max(0, wanted)))
  }

  private select(selectedId: number): void {
    this.get('listTab', XList, { repeatEventSingle: true, selectedId })?.scrollTo(selectedId)
  }

  /** Draws the tabs anew when rankings have begun or ended. The selected one stays selected. */
  private drawTabs(): void {
    const tabs = TABS.filter(({ type }) => models.RankingModel.getActOpenById(SawActConst[type] ?? 0))
    if (tabs.length === 0) {
      this.close()
    } else if (typesOf(tabs) !== typesOf(this.tabs)) {
      this.tabs = tabs
      this.updateXList('listTab', tabs)
      if (this.shown) {
        this.select(Math.max(0, tabs.indexOf(this.shown)))
      }
    }
  }

  private show(tab: Tab | undefined): void {
    const openId = `${UIID.RakingActPage}#${tab?.tab}`
    if (!tab || tab === this.shown || !GameUtils.checkOpenLimit(openId)) {
      return
    }
    this.shown = tab
    for (const { type } of TABS) {
      this.setShown(`panel${type}`, type === tab.type)
    }
    const taskId = SawActConst[tab.type] ?? 0
    this.panel?.setData({ rankType: tab.type, taskId, openId, type: taskId })
  }

  private get panel(): SawingLogsView | null {
    return this.get(`panel${this.shown?.type}`, SawingLogsView)
  }

  override onResume(data?: RakingActData): void {
    super.onResume(data)
    this.panel?.refresh()
  }
}

/** Shows the picture of a ranking, bright if it is selected. */
export class RakingActTab extends XListItem<Tab> {
  override dataChanged(): void {
    this.bindRed(SawRedConst[this.data.type] ?? 0, BADGE)
    this.selectChange()
  }

  override selectChange(): void {
    if (this.data) {
      this.updateImg('imgIcon', `welfare_zh#icon_paihang${this.data.type}_${this.selected ? 1 : 2}`)
    }
  }
}

register('RakingActTab', RakingActTab)
