/*
 * Runs the shop window, where a choice of kind leads to a choice of shop, and that to the goods.
 * `onClickTap` sets `curTop`, `onSelectTab2` sets `curShopId`, and `enterShop` then draws what
 * depends on both, so this order matters. The first kind goes straight to its only used row, while
 * the others go through the list of shops. The merchant's extras, namely refreshing, ads and
 * automatic purchases, take their numbers from `ShopModel` and `AdModel`, and requests go to the
 * server from here.
 */
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { AdType } from '../../app/items/AdVal'
import { GameUtils } from '../../app/items/GameUtils'
import { models, shared, UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { Tip } from '../../app/tips'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { BaseWinComp, XButton, XList, XToggle } from '../../ui'
import './cells'
import { ShopEnum } from '../../app/items/ShopEnum'
import { showPrice } from './cells'
import { type ShopTab, shopGroups } from './goods'
import './ShopListItem'
import { ShopModel, ShopVal } from './ShopModel'

const { yunyou, jifen, jinji, huodong, heaven } = ShopEnum.shopType
const { Yunyou } = ShopEnum.ID
/** type of shops -> picture and badge */
const KINDS: { readonly [type: number]: { readonly img: string; readonly rdID?: number } | undefined } = {
  [yunyou]: { img: 'ys' },
  [jifen]: { img: 'jfjs', rdID: 700803 },
  [jinji]: { img: 'jjjs', rdID: 700804 },
  [huodong]: { img: 'hdjs', rdID: 700805 },
  [heaven]: { img: 'tdjs', rdID: 700806 },
}
const REFRESH = Ask.refreshShop
const WATCHED = Ask.noteWatchedAd
/**
 * Row of the currency table that serves shops without a row of their own.
 */
const HOME = 200

interface TopTab {
  readonly img: string
  readonly rdID?: number
  readonly info: readonly ShopTab[]
}
export interface ShopWinData {
  /** id of a shop */
  readonly tabIdx?: number | string
}

/** Shows all general shops: a picture for each type, and a tab for each shop. */
export class ShopWin extends BaseWinComp<ShopWinData | null | undefined> {
  private readonly _model = ShopModel.ins
  private curShopId = ''
  /** the shop last chosen of each kind */
  private readonly curIdx2Obj: { [topTab: number]: number | undefined } = {}
  private tabs: readonly TopTab[] = []
  /**
   * Starts at -1 so that `onClickTap` does not take the first choice of kind 0 for a repeated one.
   */
  private curTop = -1
  /** where the window was asked to begin, until that row was shown */
  private startRow = 0

  override initEvents(): void {
    // `ShopBuyWin` sends this event when it is destroyed.
    this.addEvent('AlertWinClose', this.tellCurrencies)
    this.addEvent('CommonGainWinClose', this.tellCurrencies)
    this.onResActionSuc(WATCHED, this.tellRefreshed)
    this.setOnClickButton('btnLeft', () => this.moveRow(-1))
    this.setOnClickButton('btnRight', () => this.moveRow(1))
    this.setOnClickButton('btnRefresh', this.onClickRefresh)
    this.setOnClickButton('btnAd', this.onClickAd)
    this.setOnClickButton('btnAuto', this.openAutoWin)
    this.setOnClickButton('btnRemind', () => zq.module.open(UIID.ShopRemindWin, { shop_id: this.curShopId }))
    this.bindRed(ShopVal.Red.NewUnlock, undefined, 'btnAuto')
    this.get('togAuto', XToggle)?.setOnClickToggle(this.onToggleAuto.bind(this))
  }

  override initView(): void {
    this.tabs = this.getTabs()
    const [top, row] = this.placeOf(Number(this._vdata?.tabIdx))
    // Stored before `listTop` gets its selection below, because the handler of that selection uses
    // it up.
    this.startRow = row
    this.updateXList('listTop', this.tabs)?.setSelectHandler((_: unknown, index: number) => this.onClickTap(index))
    // Two kinds can both begin at row 0, so a choice of the same index must still be reported, or
    // the goods of the previous kind would stay.
    this.get('listShop', XList, { repeatEventSingle: true })?.setSelectHandler((_: unknown, index: number) =>
      this.onSelectTab2(index),
    )
    this.keepDrawn(this.drawAuto)
    this.get('listTop', XList, { selectedId: top })
    // Opening the window answers the badge that `ShopModel` lights once a day.
    zq.rd.setRdTimes(ShopVal.Red.dayOpen, 0)
    // Automatic purchases are started only when the window opens on the first kind, which is also
    // where a missing or unknown shop id leads.
    if (top === 0 && this._model.isAutoBuy()) {
      this.reqModuleAction(Ask.autoBuyNow, { msg_id: 1 })
    }
    this.keepDrawn(this.drawAd)
  }

  private getTabs(): readonly TopTab[] {
    // The empty picture comes first so that `KINDS` can override it; a type without an entry
    // spreads nothing and keeps it.
    return shopGroups().map(({ type, info }) => ({ img: '', ...KINDS[type], info }))
  }

  private placeOf(shopId: number): readonly [top: number, row: number] {
    // A missing `tabIdx` arrives as NaN, matches no shop and ends in [0, 0].
    const rowIn = ({ info }: TopTab) => info.findIndex(({ shop_id }) => shop_id === shopId)
    const top = this.tabs.findIndex((tab) => rowIn(tab) >= 0)
    return top < 0 ? [0, 0] : [top, rowIn(this.tabs[top] as TopTab)]
  }

  private get info(): readonly ShopTab[] {
    return this.tabs[this.curTop]?.info ?? []
  }

  private get isMerchant(): boolean {
    return Number(this.curShopId) === Yunyou
  }

  // ---------------------------------------------------------------- which shop

  private onClickTap(index: number): void {
    if (index < 0 || index === this.curTop) {
      return
    }
    this.curTop = index
    this.setShown('boxShops', index > 0)
    // The first kind shows no shop tabs, so its row 0 is entered directly instead of through
    // `listShop`.
    if (index === 0) {
      this.onSelectTab2(0)
      models.AdModel.tellShown(AdType.ShopRefresh)
      return
    }
    // A row chosen earlier wins over the starting row. If the window opens at kind 2, row 3, then
    // kind 1 begins at row 0, and a return to kind 2 finds row 3 again.
    const row = this.curIdx2Obj[index] ?? this.startRow
    this.startRow = 0
    this.updateXList(
      'listShop',
      this.info.map(({ shopCfg: { name, red_id } }) => ({ txt: name, rdID: red_id })),
    )
    this.get('listShop', XList, { selectedId: row })?.scrollTo(row)
  }

  private onSelectTab2(row: number): void {
    const shop = this.info[row]
    if (shop) {
      // Must precede `enterShop`, whose `isMerchant`, `key` and list of goods all derive from this
      // id.
      this.curShopId = String(shop.shop_id)
      this.curIdx2Obj[this.curTop] = row
      this.enterShop(shop, row)
      this.get('listGoods', XList)?.scrollTo(0)
    }
  }

  private moveRow(step: number): void {
    const row = (this.curIdx2Obj[this.curTop] ?? 0) + step
    // A step past either end finds no shop and does nothing: with three shops, row 2 plus 1 gives
    // 3, which has no entry. Otherwise the list's handler enters the shop, as if its tab had been
    // tapped.
    if (this.info[row]) {
      this.get('listShop', XList, { selectedId: row })?.scrollTo(row, 0.1)
    }
  }

  // ---------------------------------------------------------------- the shop

  private enterShop(shop: ShopTab, row: number): void {
    const { isMerchant } = this
    this.keepDrawn(this.drawGoods)
    this.updateLabel('labDes', shop.shopCfg.des ?? '')
    this.updateImg('imgTitle', `shop1_bg#img_${shop.shop_id}`)
    this.dispatchEvent('ChangeTopTitile', this.key)
    this.setShown('btnHelp', isMerchant)
    this.setShown('boxRefresh', isMerchant)
    this.setShown('boxAuto', isMerchant)
    this.setShown('btnRemind', !isMerchant)
    this.setShown('btnLeft', row > 0)
    this.setShown('btnRight', row < this.info.length - 1)
    this.keepDrawn(this.drawRefresh)
    if (isMerchant) {
      this.tellCurrencies()
      // The callback outlives the visit to the merchant, so it gives 0 as soon as another shop is
      // shown.
      this.tellTimeLeft('labTime', () => (this.isMerchant ? this._model.getRefreshTime() : 0), {
        words: 'shop.refresh_time',
        spell: DateUtils.getFormatBySecond1,
        box: 'boxTime',
      })
    }
  }

  private drawGoods(): void {
    // Looks up the current shop at each run, so a later redraw does not bring back the goods of a
    // shop that was left.
    this.updateXList('listGoods', this._model.getShopListById(Number(this.curShopId)))
  }

  /** under which the top bar and the help know the shop */
  private get key(): string {
    return `${this._uiid}#${this.curShopId}`
  }

  override openHelp(): void {
    zq.module.showHelpWin(this.key)
  }

  override onResume(data?: ShopWinData): void {
    super.onResume(data)
    this.dispatchEvent('ChangeTopTitile', this.key)
  }

  /** The top bar has been lent to a window, or to another shop. */
  private tellCurrencies(): void {
    const rows = zq.cfg.get('Systemopen').get('SystemCurrency')
    // Tries the row of this very shop, then the common one, and sends an empty list if neither
    // exists.
    this.dispatchEvent('UpdateTopCurrency', (rows.get(this.key) ?? rows.get(HOME))?.currency ?? [])
  }

  // ---------------------------------------------------------------- the merchant's next offer

  private get price(): ItemPair {
    return this._model.merchant.reset_cost?.[0] ?? [0, 0]
  }

  private drawRefresh(): void {
    // `enterShop` asks for this drawing in every shop, but the refresh controls belong to the
    // merchant.
    if (!this.isMerchant) {
      return
    }
    // With 2 free refreshes and 3 from the VIP level the most is 5. After 1 the next is free;
    // after 3 the label gets 2 of 5 and the cost shows; after 5 it gets 0 of 5 and the button is
    // grey.
    const used = this._model.getBuyReFreshCont(Yunyou)
    const most = this._model.getYunYouRefreshMaxTimes()
    const isFree = used < this._model.getYunYouRefreshFreeTimes()
    this.setShown('boxCost', !isFree)
    showPrice(this, this.price)
    this.get('btnRefresh', XButton)
      ?.setBtnLabel(
        isFree
          ? this.localized('shop.free_refresh')
          : this.localized('shop.refresh_num', ['(', Math.max(0, most - used), '/', most, ')']),
      )
      .setGrayScale(used >= most)
    this.setShown('togAuto', this._model.mayAutoBuy)
  }

  private onClickRefresh(): void {
    const used = this._model.getBuyReFreshCont(Yunyou)
    // The order matters: the total is tested first, then the free refreshes, and the price only
    // when those are used up. A grey button still gets here and is answered with a toast.
    if (used >= this._model.getYunYouRefreshMaxTimes()) {
      zq.module.toast(Tip.noRefreshLeft)
    } else if (used < this._model.getYunYouRefreshFreeTimes()) {
      this.refresh()
    } else if (GameUtils.isEnoughItem([this.price], true)) {
      this.askForPrice()
    }
  }

  private askForPrice(): void {
    const [code, count] = this.price
    GameUtils.openAlertWin({
      rememberKey: StorageKey.ShopAutoBuy,
      price: count,
      content: this.localized('shop.alert', [count, CfgUtils.getCfgByCode(code)?.name ?? '']),
      sureObj: { func: () => this.refresh() },
    })
  }

  private refresh(): void {
    this.reqModuleAction(REFRESH, { shop_id: Yunyou })
    zq.module.toast(Tip.shopRefreshed)
  }

  private drawAd(): void {
    const { leftTimes, totalTimes, canWatch } = models.AdModel.getAdInfo(AdType.ShopRefresh)
    // Without an SDK the button is hidden.
    this.setShown('btnAd', shared.SdkUtils?.adEnable() ?? false)
    this.get('btnAd', XButton)
      ?.setBtnLabel(this.localized('explore.ad_times', [leftTimes, totalTimes]))
      .setGrayScale(!canWatch)
  }

  private onClickAd(): void {
    if (models.AdModel.getAdInfo(AdType.ShopRefresh).canWatch) {
      models.AdModel.watch(AdType.ShopRefresh)
    } else {
      models.AdModel.sayWhyNot(AdType.ShopRefresh)
    }
  }

  /**
   * Tells of the refresh by ad once the server has accepted `WATCHED`; `refresh` shows the same
   * words when it sends its request.
   */
  private tellRefreshed(): void {
    zq.module.toast(Tip.shopRefreshed)
  }

  // ---------------------------------------------------------------- automatic purchases

  private drawAuto(): void {
    this.get('togAuto', XToggle, { isChecked: this._model.isAutoBuy() })
  }

  private onToggleAuto({ isChecked }: { isChecked: boolean }): void {
    // The model takes the new state at once, before the server is asked; a later `onResAutoList`
    // overwrites it with the server's value.
    this._model.setAutoBuy(isChecked)
    this.reqModuleAction(Ask.toggleAutoBuy, { is_auto_buy: isChecked })
    zq.module.toast('shop.setup', true)
    if (isChecked) {
      this.openAutoWin()
    }
  }

  private openAutoWin(): void {
    // The toggle is hidden below the required VIP level, but `btnAuto` leads here as well, so the
    // level is tested again.
    if (this._model.mayAutoBuy) {
      zq.module.open(UIID.ShopAutoBuyWin)
    } else {
      zq.module.toast(Tip.vipIsLowForShop)
    }
  }

  override onDestroy(): void {
    super.onDestroy()
    zq.gms.dispatchEvent('GoOpenLeftMenu')
  }
}
