/*
 * Lists the goods of an exchange event, draws each cell and lets the player choose how many to
 * take. The view joins the model's rows with their goods and passes each cell an offer, from which
 * the cell finds the model again by event id. A tap on an available cell opens the buying window,
 * where ExchangeCount handles the number and the price, and the window sends the request.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { GoodsRow } from '../../app/cfg/rows'
import { models, UIID } from '../../app/registry'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { canPay, nameOfGoods, priceText, showDiscount, showGoods } from '../../commerce/shops/cells'
import { conditionsOf, goodsById, isOpenGoods } from '../../commerce/shops/goods'
import { register } from '../../engine'
import { BaseItem, BaseWinComp, XButton, XListItem } from '../../ui'
import { COLOUR, TEXT } from '../../ui/theme'
import { YunBasePanel } from '../YunBasePanel'
import type { ExChangeShopModel, ExchangeRow } from './ExChangeShopModel'
import { ExchangeCount, type ExchangeData } from './ExchangeCount'

const LONGEST_NAME = 5
/**
 * These names must match the nodes of the window's prefab, because the stepper and the price
 * display look them up by name.
 */
const CONTROLS = {
  steps: { add: 'btnAdd', sub: 'btnSub', min: 'btnMin', max: 'btnMax', box: 'edbCount' },
  title: 'labTitle',
  buy: 'btnBuy',
} as const

export interface Offer<Row extends ExchangeRow = ExchangeRow> {
  readonly cfg: GoodsRow
  readonly actId: number
  readonly row: Row
}

/** Exchanges items for goods while the event runs. */
export class ExChangeShopView<Model extends ExChangeShopModel = ExChangeShopModel> extends YunBasePanel<Model> {
  /**
   * List and time label are fields so that a subclass can draw into nodes with other names.
   */
  protected readonly list: string = 'listGoods'
  protected readonly time: string = 'labTime'

  override initShow(): void {
    this.keepDrawn(this.drawGoods)
    this.showTimeLeft(this.time)
  }

  private drawGoods(): void {
    const today = models.ServerModel.open_days
    const offers = this.actModel.rows.flatMap((row): Offer[] => {
      // Rows without goods, and goods whose opening day is later than today, yield an empty array
      // and so vanish from the list.
      const cfg = goodsById(row.id)
      return cfg && (cfg.open_day ?? 0) <= today ? [{ cfg, actId: this.actId, row }] : []
    })
    this.updateXList(this.list, offers)
  }

  override onDestroy(): void {
    // Marking the goods as seen waits until the view closes, so their badges stay visible while
    // the player looks at them.
    this.actModel?.setNewsRed()
    super.onDestroy()
  }
}

export class ExChangeShopItem extends XListItem<Offer> {
  protected get model(): ExChangeShopModel {
    return models.YunModel.getModel<ExChangeShopModel>(this.data.actId)
  }

  /** Number of exchanges that are left; infinite without a limit. */
  protected get left(): number {
    const { cid, limit } = this.data.cfg
    // A limit of 0 counts as no limit. The result can be negative if more was used than the limit
    // allows, so callers test for <= 0 or clamp it.
    return limit ? limit - (this.model.get(cid) ?? 0) : Number.POSITIVE_INFINITY
  }

  override initEvents(): void {
    this.setOnClickButton('btnBuy', this.onClick)
  }

  override dataChanged(): void {
    const { cfg } = this.data
    const { cid, limit, reset_type, cost = [0, 0] } = cfg
    const { left } = this
    const isSoldOut = left <= 0
    const isOpen = this.isOpen()
    const name = nameOfGoods(cfg)
    showGoods(this, cfg)
    this.get('BaseItem', BaseItem)?.setShown('img_zhezhao', isSoldOut)
    this.setShown('imgSoldOut', isSoldOut)
    // A name of five characters is shown whole, while one of six is already shortened, with a
    // length of 4.
    this.updateLabel('labName', name.length > LONGEST_NAME ? StringUtils.sub(name, LONGEST_NAME - 1, true) : name)
    this.updateLabel('labLimit', {
      text: limit ? this.localized(`shop.xiangou_${reset_type ?? 0}`, [Math.max(0, left), limit]) : '',
      colour: isSoldOut ? COLOUR.bad : COLOUR.inkQuiet,
    })
    this.updateImg('imgMoney', CfgUtils.getIconByCode(cost[0]))
    this.get('btnBuy', XButton)
      ?.setBtnLabel(priceText(cost))
      .setBtnLabelColor(canPay(cost) ? TEXT.onGold.colour : COLOUR.lightBad)
      .setGrayScale(isSoldOut)
    this.setShown('nodeLock', !isOpen)
    this.updateLabel('labLock', isOpen ? '' : conditionsOf(cfg, this.localized('common.andAlso')))
    showDiscount(this, cfg, isOpen)
    this.showRed(this.model.checkItemNewRed(cid))
  }

  /**
   * Drawing a cell asks quietly; a tap passes true on to isOpenGoods.
   */
  isOpen(isTold = false): boolean {
    return isOpenGoods(this.data.cfg, isTold)
  }

  onClick(): void {
    // The limit is tested first, so sold-out goods show the limit toast even if their conditions
    // aren't met either.
    if (this.left <= 0) {
      zq.module.toast('shop.cont_limit', true)
    } else if (this.isOpen(true)) {
      zq.module.open(UIID.ExChangeShopBuyWin, { id: this.data.cfg.cid, actId: this.data.actId })
    }
  }
}

/** Lets the player choose the number of exchanges. */
export class ExChangeShopBuyWin extends BaseWinComp<ExchangeData> {
  private choice!: ExchangeCount

  override initEvents(): void {
    // The data is passed as a function, so ExchangeCount reads the window's current data at each
    // use instead of a copy from this moment.
    this.choice = new ExchangeCount(this, () => this._vdata, CONTROLS)
    this.setOnClickButton('btnBuy', this.buy)
  }

  override initView(): void {
    this.choice.start()
  }

  private buy(): void {
    // The stepper can stand at 0 when the bag covers no exchange. Raising it to 1 makes canPay
    // test the price of one, so the player learns what is lacking.
    const count = Math.max(1, this.choice.count)
    if (this.choice.canPay(count, true)) {
      // The names swap here: the window's id is the goods and becomes the key, while actId becomes
      // the id of the request.
      const { id: key, actId: id } = this._vdata
      zq.proxy.yunProxy.reqAction({ id, key, value: String(count) })
      this.close()
    }
  }
}

// The cell in the event's prefab refers to the class by this string.
register('ExChangeShopItem', ExChangeShopItem)
