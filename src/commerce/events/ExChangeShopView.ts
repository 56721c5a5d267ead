/*
 * Runs an event's exchange shop, from the list to the request. The view turns the event's rows
 * into goods and gives each item the event's id, by which the item finds the same model again. A
 * tap passes only ids to the count window, which looks up goods and limit itself, so its bounds
 * follow the model and not the list.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { GoodsRow } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { StringUtil } from '../../app/utils/StringUtil'
import { zq } from '../../app/zq'
import { EditBox, register } from '../../engine'
import { YunBasePanel } from '../../events/YunBasePanel'
import { BaseItem, BaseWinComp, ComBuyButton, XButton, XListItem } from '../../ui'
import { COLOUR, TEXT } from '../../ui/theme'
import { canPay, nameOfGoods, priceText, showDiscount, showGoods } from '../shops/cells'
import { conditionsOf, goodsById, isOpenGoods } from '../shops/goods'
import type { ExChangeShopModel } from './ExChangeShopModel'

/**
 * Names of up to five characters stay whole; a longer one is cut by StringUtil.sub with 4.
 */
const LONGEST_NAME = 5

interface Offer {
  readonly cfg: GoodsRow
  readonly actId: number
}

/** Things for things, as long as the event runs. */
export class ExChangeShopView extends YunBasePanel<ExChangeShopModel> {
  override initEvents(): void {
    this.onModelEvent(this.actId, this.drawGoods)
    // The colour of a price tells whether the player can pay it, so a change in the bag needs a
    // redraw too.
    this.addEvent('BagMaterialUpdate', this.drawGoods)
  }

  override initShow(): void {
    this.drawGoods()
    // Fills the countdown at once.
    this.onSecond()
  }

  private drawGoods(): void {
    const today = models.ServerModel.open_days
    // Ids without goods drop out here. Next, goods with open_day 3 appear from day 3 on, and those
    // without one appear at once.
    const goods = this.actModel.rows.flatMap(({ id }) => goodsById(id) ?? [])
    this.updateXList(
      'listGoods',
      goods.filter(({ open_day = 0 }) => open_day <= today).map((cfg): Offer => ({ cfg, actId: this.actId })),
    )
  }

  override onSecond(): void {
    this.showTimeLeft('labTime')
  }

  override onDestroy(): void {
    this.actModel?.setNewsRed()
    super.onDestroy()
  }
}

export class ExChangeShopItem extends XListItem<Offer> {
  private get model(): ExChangeShopModel {
    // The cast is unchecked: actId has to belong to an exchange shop.
    return models.YunModel.getModel(this.data.actId) as unknown as ExChangeShopModel
  }

  /** Exchanges that are left; without a limit there are always some. */
  private get left(): number {
    const { cid, limit } = this.data.cfg
    // With limit 5 and 2 exchanges stored under cid, 3 are left. A limit of 0 counts as none.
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
    this.get('BaseItem', BaseItem)?.get('img_zhezhao', isSoldOut)
    this.get('imgSoldOut', isSoldOut)
    this.updateLabel('labName', name.length > LONGEST_NAME ? StringUtil.sub(name, LONGEST_NAME - 1, true) : name)
    // The lower bound keeps a count above the limit from showing as negative: 4 of 3 reads as 0
    // left.
    this.updateLabel('labLimit', {
      text: limit ? this.localized(`shop.xiangou_${reset_type ?? 0}`, [Math.max(0, left), limit]) : '',
      colour: isSoldOut ? COLOUR.bad : COLOUR.inkQuiet,
    })
    this.updateImg('imgMoney', CfgUtils.getIconByCode(cost[0]))
    // Too high a price only changes the label's colour; grey is kept for sold-out goods.
    this.get('btnBuy', XButton)
      ?.setBtnLabel(priceText(cost))
      .setBtnLabelColor(canPay(cost) ? TEXT.onGold.colour : COLOUR.lightBad)
      .setGrayScale(isSoldOut)
    this.get('nodeLock', !isOpen)
    this.updateLabel('labLock', isOpen ? '' : conditionsOf(cfg, '\n且'))
    showDiscount(this, cfg, isOpen)
    this.showRed(this.model.checkItemNewRed(cid))
  }

  /**
   * Drawing asks with isTold false, a tap with true.
   */
  isOpen(isTold = false): boolean {
    return isOpenGoods(this.data.cfg, isTold)
  }

  onClick(): void {
    // Sold-out goods are answered first, whether or not they are open.
    if (this.left <= 0) {
      zq.module.toast('shop.cont_limit', true)
    } else if (this.isOpen(true)) {
      zq.module.open(UIID.ExChangeShopBuyWin, { id: this.data.cfg.cid, actId: this.data.actId })
    }
  }
}

export interface ExchangeData {
  /** goods */
  readonly id: number
  readonly actId: number
}

/** How often to exchange. */
export class ExChangeShopBuyWin extends BaseWinComp<ExchangeData> {
  /**
   * Written only by setCount, which keeps it between least and most.
   */
  private count = 0

  override initEvents(): void {
    this.setOnClickButton('btnAdd', () => this.setCount(this.count + 1))
    this.setOnClickButton('btnMax', () => this.setCount(this.most))
    this.setOnClickButton('btnSub', () => this.setCount(this.count - 1))
    this.setOnClickButton('btnMin', () => this.setCount(this.least))
    // Typed text is cleaned before use: "2.7" becomes 2, and "abc" becomes 0, which setCount
    // raises to least. The field then shows the corrected number.
    this.get('edbCount')?.on('editing-ended', () => {
      this.setCount(Math.floor(Number(this.get('edbCount', EditBox)?.text) || 0))
    })
    this.setOnClickButton('btnBuy', this.buy)
  }

  private get goods(): GoodsRow | null {
    return goodsById(this._vdata.id) ?? null
  }

  private get most(): number {
    const model = models.YunModel.getModel(this._vdata.actId) as unknown as ExChangeShopModel
    return Math.max(0, model.getLimitBuyCnt(this._vdata.id))
  }

  /**
   * Drops to 0 when nothing may be exchanged, so that the lower bound never exceeds the upper one.
   */
  private get least(): number {
    return Math.min(this.most, 1)
  }

  override initView(): void {
    this.setCount(this.least)
  }

  private setCount(count: number): void {
    const { goods } = this
    // With most 5, a wish for 9 gives 5 and one for 0 gives 1.
    this.count = Math.min(this.most, Math.max(this.least, count))
    this.get('edbCount', EditBox, { text: String(this.count) })
    if (!goods) {
      return
    }
    // A count of 0 still shows the goods and price of one exchange. Three exchanges of 2 pieces at
    // 30 show 6 pieces for 90.
    const times = Math.max(1, this.count)
    const { cost: [code, price] = [0, 0], item, number = 1 } = goods
    this.updateLabel('labTitle', this.localized('shop.buy', [nameOfGoods(goods)]))
    this.get('BaseItem', BaseItem, { data: GameUtils.createOneProp([item, number * times]) })
    this.get('btnBuy', ComBuyButton)
      ?.setActionText(this.localized('shop.buy', ['']))
      .setCost([[code, price * times]])
  }

  private buy(): void {
    const { cost: [code, price] = [0, 0] } = this.goods ?? {}
    const count = Math.max(1, this.count)
    // If the items do not suffice, nothing is sent and the window stays open.
    if (GameUtils.isEnoughItem(code, price * count, true, true)) {
      // The names change roles here: the request's id is the event, and its key is the goods.
      const { id: key, actId: id } = this._vdata
      zq.proxy.yunProxy.reqAction({ id, key, value: String(count) })
      this.close()
    }
  }
}

register('ExChangeShopItem', ExChangeShopItem)
