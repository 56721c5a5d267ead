import { GameUtils } from '../../app/items/GameUtils'
import { models, shared, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { DayChargeVal } from '../../commerce/charge/DayChargeModel'
import { register } from '../../engine'
import '../panels'
import { type BasePanelComp, BaseWinComp, uiidOf, XList, XListItem } from '../../ui'
import { TARGET_REDS, TargetAct } from '../targets/targetActs'
import '../../commerce/panels'
import { SVIPShopVal } from '../../commerce/svip/SVIPShopModel'
import { WelfareEnum, WelfareVal } from '../../welfare/WelfareVal'
import './AccRechargeView'
import './DayIndulgenceView'
import './DaySignView'
import './FuYuanView'
import './WeekGiftView'

interface Tab {
  readonly sort: number
  readonly icon: string
  readonly red: number
  /** badge for new contents */
  readonly fresh?: number
  /** system that must be open, if it isn't the tab itself */
  readonly system?: string
  /** activity whose targets the tab shows */
  readonly taskId?: number
}

const { ID } = WelfareEnum
const TABS: readonly Tab[] = [
  {
    sort: ID.ActDaBiaoView,
    icon: 'icon_guangqiadabiao',
    red: TARGET_REDS[TargetAct.stages] ?? 0,
    system: `${uiidOf('RakingActPage')}#8`,
    taskId: TargetAct.stages,
  },
  { sort: ID.FuYuanView, icon: 'icon_fuyuankuizeng', red: 70200308 },
  { sort: ID.DaySignView, icon: 'icon_meiriqiandao', red: 70200301 },
  { sort: ID.DayIndulgenceView, icon: 'icon_meiritehui', red: 70200303 },
  { sort: ID.WeekGiftView, icon: 'icon_meizholibao', red: 70200306 },
  { sort: ID.BuyShopView, icon: 'icon_cailiaohaoli', red: 70200305, fresh: 70200309 },
  { sort: ID.RechargeView, icon: 'icon_charge', red: 0 },
  { sort: ID.BuyVipView, icon: 'icon_vippower', red: shared.RoleVal?.Red.gift ?? 0 },
  { sort: ID.SVIPShopView, icon: 'icon_vip', red: SVIPShopVal.Red.free, fresh: SVIPShopVal.Red.new },
  { sort: ID.XianShiGiftView, icon: 'icon_xianshilibao', red: DayChargeVal.Red.can_buy },
  { sort: ID.AccRechargeView, icon: 'icon_leichong', red: 7020030301 },
]
const BADGE = [2, 2] as const
/** tabs that show the player's VIP level above them */
const VIP_TABS: readonly number[] = [ID.RechargeView, ID.BuyVipView, ID.SVIPShopView]
/** suffix of the row with the currencies of the recharge tab */
const RECHARGE_CURRENCIES = '#9999'
const VOUCHERS = 1

export interface WelfareData {
  readonly tabIdx?: number
  /** part of the tab */
  readonly tabIdx2?: number
  readonly onlyRecharge?: boolean
}

/** A tab with parts, one of which can be selected first. */
interface Parted {
  setTabIdx?(index: number): void
}

/** Shows daily and weekly offers, one behind each tab. */
export class WelfarePage extends BaseWinComp<WelfareData | undefined> {
  private tabs: readonly Tab[] = []
  private curIndex = -1
  /** part that the next selected tab shows first */
  private subTab = 0

  override initEvents(): void {
    this.addEvent('WelfareJumpDjq', this.goToVouchers)
    this.addEvent('CommonGainWinClose', this.tellCurrencies)
    this.addEvent('WelfareJump', (_, tab) => this.updateSelect(tab))
  }

  override initView(): void {
    this.keepDrawn(this.drawTabs)
    const list = this.get('listTab', XList, { repeatEventSingle: true })
    list?.setSelectHandler((_: unknown, index: number) => this.onClickList(index))
    this.subTab = this._vdata?.tabIdx2 ?? 0
    this.updateSelect(this._vdata?.tabIdx ?? 0)
  }

  private readonly isListed = (tab: Tab): boolean =>
    isOpen(tab) && (!this._vdata?.onlyRecharge || tab.sort === ID.RechargeView)

  /** Draws the tabs anew when offers have begun or ended. The selected one stays selected. */
  private drawTabs(): void {
    const order = zq.cfg.get('Welfare').get('Config').sort
    const tabs = order.flatMap((sort) => TABS.find((tab) => tab.sort === sort && this.isListed(tab)) ?? [])
    if (tabs.length === this.tabs.length && tabs.every((tab, at) => tab === this.tabs[at])) {
      return
    }
    const chosen = this.tabs[this.curIndex]?.sort
    this.tabs = tabs
    this.updateXList('listTab', tabs)
    if (chosen !== undefined) {
      this.curIndex = -1
      this.updateSelect(chosen)
    }
  }

  private updateSelect(sort: number): void {
    const index = this.tabs.findIndex((tab) => tab.sort === sort)
    this.get('listTab', XList, { selectedId: Math.max(0, index) })
    this.get('listTab', XList)?.scrollTo(Math.max(0, index))
  }

  private onClickList(index: number): void {
    const tab = this.tabs[index]
    if (!tab || index === this.curIndex) {
      return
    }
    this.curIndex = index
    for (const { sort } of TABS) {
      this.setShown(`panel${sort}`, sort === tab.sort)
    }
    this.setShown('boxVip', VIP_TABS.includes(tab.sort))
    const panel = this.get(`panel${tab.sort}`)?.components.find((one) => 'loadPanel' in one) as
      | (BasePanelComp & Parted)
      | undefined
    if (this.subTab > 0) {
      panel?.setTabIdx?.(this.subTab)
      this.subTab = 0
    }
    if (tab.taskId) {
      panel?.setData({ taskId: tab.taskId })
    } else {
      panel?.loadPanel()
    }
    this.tellCurrencies()
  }

  /** Sets the currencies of the top bar: those of the page, or of a tab with its own ones. */
  private tellCurrencies(): void {
    const rows = zq.cfg.get('Systemopen').get('SystemCurrency')
    const page = String(UIID.WelfarePage)
    const own = this.tabs[this.curIndex]?.sort === ID.RechargeView ? rows.get(page + RECHARGE_CURRENCIES) : null
    const { currency } = own ?? rows.get(page) ?? {}
    if (currency) {
      this.dispatchEvent('UpdateTopCurrency', currency)
    }
  }

  /** Opens the vouchers on the recharge tab for a player who lacks them. If that tab is already open, it does this itself. */
  private goToVouchers(): void {
    const isListed = this.tabs.some(({ sort }) => sort === ID.RechargeView)
    if (isListed && this.tabs[this.curIndex]?.sort !== ID.RechargeView) {
      this.subTab = VOUCHERS
      this.updateSelect(ID.RechargeView)
    }
  }

  override onDestroy(): void {
    super.onDestroy()
    zq.gms.dispatchEvent('AlertWinClose')
  }
}

/** Conditions of tabs that are open only on certain days. */
const RUNS: { readonly [tab: number]: (() => boolean) | undefined } = {
  [ID.AccRechargeView]: () => models.WelfareModel.get(WelfareVal.Keys.accRechargeType) !== 0,
  // listed until the server has sent that they are over
  [ID.ActDaBiaoView]: () =>
    !models.RankingModel.getTargetActData(TargetAct.stages) ||
    models.RankingModel.getDaBiaoActInfo('TargetConfig', TargetAct.stages),
  [ID.XianShiGiftView]: () => models.RankingModel.getDaBiaoActInfo('GiftConfig', 1),
}

const isOpen = ({ sort, system }: Tab): boolean =>
  (RUNS[sort]?.() ?? true) && GameUtils.checkOpenLimit(system ?? `${UIID.WelfarePage}#${sort}`, false)

export class WelfareTab extends XListItem<Tab> {
  override dataChanged(): void {
    const { red, fresh } = this.data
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
