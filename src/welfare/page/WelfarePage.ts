/*
 * Runs a page of tabs with a panel behind each. `checkOpen` builds the tabs in the order of the
 * config, `updateSelect` finds a tab by its `sort` and selects it in the list, and the list's
 * handler `onClickList` shows and loads the panel. Indexes shift when tabs come and go but a
 * `sort` does not, so jumps and rebuilds name a tab by its `sort`.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { type BasePanelComp, BaseWinComp, XList, XListItem } from '../../ui'
import { AdVal } from '../AdVal'
import '../ads/AdvertView'
import { WelfareEnum, WelfareVal } from '../WelfareVal'
import './AccRechargeView'
import './DayIndulgenceView'
import './DaySignView'
import './FuYuanView'
import './WeekGiftView'

interface Tab {
  /**
   * Names the tab in the config, in its open limit and in its node, such as `panel` plus the
   * number. It is not a position.
   */
  readonly sort: number
  readonly icon: string
  readonly red: number
  /** badge of new contents */
  readonly fresh?: number
}

const { ID } = WelfareEnum
/**
 * The order here has no effect on the page, as `checkOpen` follows the config.
 */
const TABS: readonly Tab[] = [
  { sort: ID.FuYuanView, icon: 'icon_fuyuankuizeng', red: 70200308 },
  { sort: ID.DaySignView, icon: 'icon_meiriqiandao', red: 70200301 },
  { sort: ID.DayIndulgenceView, icon: 'icon_meiritehui', red: 70200303 },
  { sort: ID.WeekGiftView, icon: 'icon_meizholibao', red: 70200306 },
  { sort: ID.AccRechargeView, icon: 'icon_leichong', red: 7020030301 },
  { sort: ID.AdvertView, icon: 'icon_guanggao', red: AdVal.Red.Movie, fresh: AdVal.Red.NoAdMoie },
]
const BADGE = [10, 10] as const

export interface WelfareData {
  readonly tabIdx?: number
  readonly tabIdx2?: number
  readonly onlyRecharge?: boolean
}

/** Everything that days and weeks bring, one offer behind each tab. */
export class WelfarePage extends BaseWinComp<WelfareData | undefined> {
  private tabs: readonly Tab[] = []
  private curIndex = -1

  override initEvents(): void {
    this.addEvent('WelfareJump', (_, tab) => this.updateSelect(tab))
    this.addEvent('WelfareRedChange', () => this.get('listTab', XList)?.updateAll())
    this.addEvent('SVIPRedChange', this.rebuild)
    this.onModelEvent(26, this.checkTabs)
  }

  override initView(): void {
    this.checkOpen()
    const list = this.get('listTab', XList, { repeatEventSingle: true })
    // This has to come before the first selection, which relies on the handler to load a panel.
    list?.setSelectHandler((_: unknown, index: number) => this.onClickList(index))
    this.updateSelect(this._vdata?.tabIdx ?? 0)
  }

  /** Which tabs there are, and in what order. */
  private checkOpen(): void {
    const order = zq.cfg.get('Welfare').get('Config').sort
    // A `sort` without an open tab becomes an empty list, which `flatMap` drops.
    this.tabs = order.flatMap((sort) => TABS.find((tab) => tab.sort === sort && isOpen(tab)) ?? [])
    this.updateXList('listTab', this.tabs)
  }

  /** The days of recharging come and go. */
  private checkTabs(): void {
    // Only the counts are compared. While they are equal nothing is rebuilt, so the open panel is
    // not loaded again.
    if (this.tabs.length !== zq.cfg.get('Welfare').get('Config').sort.filter(isListed).length) {
      this.rebuild()
    }
  }

  private rebuild(): void {
    // Read before `checkOpen` replaces the tabs, because the old index may point to another tab
    // afterwards.
    const chosen = this.tabs[this.curIndex]?.sort ?? 0
    this.checkOpen()
    // Without this, `onClickList` could take an equal index for the same tab and leave the old
    // panel open.
    this.curIndex = -1
    this.updateSelect(chosen)
  }

  private updateSelect(sort: number): void {
    const index = this.tabs.findIndex((tab) => tab.sort === sort)
    // A `sort` that is not listed gives -1, and the first tab is selected instead.
    this.get('listTab', XList, { selectedId: Math.max(0, index) })
    this.get('listTab', XList)?.scrollTo(Math.max(0, index))
  }

  private onClickList(index: number): void {
    const tab = this.tabs[index]
    if (!tab || index === this.curIndex) {
      return
    }
    this.curIndex = index
    // Goes through `TABS` and not the open tabs, so that the panel of a tab that has just gone is
    // hidden too.
    for (const { sort } of TABS) {
      this.get(`panel${sort}`, sort === tab.sort)
    }
    // The component is found by its `loadPanel` method, so the page need not know the panel's
    // class.
    const panel = this.get(`panel${tab.sort}`)?.components.find((one) => 'loadPanel' in one)
    ;(panel as BasePanelComp | undefined)?.loadPanel()
    const { currency } = zq.cfg.get('Systemopen').get('SystemCurrency').get(String(UIID.WelfarePage)) ?? {}
    if (currency) {
      this.dispatchEvent('UpdateTopCurrency', currency)
    }
  }

  override onDestroy(): void {
    super.onDestroy()
    zq.gms.dispatchEvent('AlertWinClose')
  }
}

/** Days of recharging only stand there while they count. */
function isOpen({ sort }: Tab): boolean {
  // Only the tab for recharging depends on the model, where 0 means that it is not running. The
  // open limit applies to every tab.
  const isRunning = sort !== ID.AccRechargeView || models.WelfareModel.get(WelfareVal.Keys.accRechargeType) !== 0
  return isRunning && GameUtils.checkOpenLimit(`${UIID.WelfarePage}#${sort}`, false)
}
const isListed = (sort: number): boolean => TABS.some((tab) => tab.sort === sort && isOpen(tab))

export class WelfareTab extends XListItem<Tab> {
  override dataChanged(): void {
    const { red, fresh } = this.data
    // A tab with `fresh` binds its dot to both ids, the others to one.
    this.bindRed(fresh === undefined ? red : [red, fresh], BADGE)
    this.selectChange()
  }

  override selectChange(): void {
    if (this.data) {
      this.updateImg('imgIcon', `welfare_zh#${this.data.icon}_${this.selected ? 1 : 2}`)
    }
  }
}

register('WelfareTab', WelfareTab)
