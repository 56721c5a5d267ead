/*
 * Draws one row of a shop's goods and decides what a tap on its button does. `dataChanged` redraws
 * everything from the entry, and `isSoldOut` steers the overlay, the colour of the limit and the
 * grey button alike. A tap passes the gear, limit and opening conditions in turn before
 * `ShopBuyWin` opens.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { GoodsRow } from '../../app/cfg/rows'
import { UIID } from '../../app/registry'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseItem, XButton, XListItem } from '../../ui'
import { COLOUR, TEXT } from '../../ui/theme'
import { canPay, nameOfGoods, priceText, showDiscount, showGoods } from './cells'
import { bestGear, conditionsOf, toastGear } from './goods'
import { type ShopEntry, ShopModel } from './ShopModel'
import { ShopRemindModel } from './ShopRemindModel'

const LONGEST_NAME = 5

/** Shows goods of a shop: the number left, the price, and the condition that the player lacks. */
export class ShopListItem<Entry extends Pick<ShopEntry, 'conf' | 'cont'> = ShopEntry> extends XListItem<Entry> {
  override initEvents(): void {
    this.setOnClickButton('btnBuy', this.onTap)
  }

  private get isSoldOut(): boolean {
    // Goods without a limit, or with a limit of 0, cannot sell out.
    const { cont, conf } = this.data
    return !!conf.limit && cont >= conf.limit
  }

  override dataChanged(): void {
    const { conf } = this.data
    const name = nameOfGoods(conf)
    showGoods(this, conf)
    this.get('BaseItem', BaseItem)?.get('img_zhezhao', this.isSoldOut)
    this.setShown('imgSoldOut', this.isSoldOut)
    // A name of five characters stays whole; from six on it is cut with a length of 4.
    this.updateLabel('labName', {
      text: name.length > LONGEST_NAME ? StringUtils.sub(name, LONGEST_NAME - 1, true) : name,
      colour: CfgUtils.getQualityColorByCode(conf.item),
    })
    this.showLimit()
    this.showPrice()
    this.showLock(conf)
    this.showRed(ShopRemindModel.ins.showRedItem(conf), undefined, 'btnBuy')
  }

  private showLimit(): void {
    const { cont, conf } = this.data
    const { limit = 0, reset_type } = conf
    // The reset type picks the wording. With a limit of 5 and 3 bought, the text gets 2 and 5; the
    // number left does not fall below 0.
    const text = limit ? this.localized(`shop.xiangou_${reset_type ?? 0}`, [Math.max(0, limit - cont), limit]) : ''
    const label = this.updateLabel('labLimit', text)
    if (label) {
      label.colour = this.isSoldOut ? COLOUR.bad : COLOUR.inkQuiet
    }
  }

  private showPrice(): void {
    const cost = this.data.conf.cost ?? [0, 0]
    // Free goods clear and hide the icon, so a row that gets other data keeps no picture of the
    // previous goods.
    this.updateImg('imgMoney', cost[1] > 0 ? CfgUtils.getIconByCode(cost[0]) : '')
    this.setShown('imgMoney', cost[1] > 0)
    this.get('btnBuy', XButton)
      ?.setBtnLabel(priceText(cost))
      .setBtnLabelColor(canPay(cost) ? TEXT.onGold.colour : COLOUR.lightBad)
      .setGrayScale(this.isSoldOut)
  }

  private showLock(conf: GoodsRow): void {
    const isOpen = ShopModel.ins.isOpenItem(conf)
    this.setShown('nodeLock', !isOpen)
    this.updateLabel('labLock', isOpen ? '' : conditionsOf(conf, this.localized('common.andAlso')))
    showDiscount(this, conf, isOpen)
  }

  private onTap(): void {
    const { conf } = this.data
    // The grey button still takes taps, so each obstacle gets its own answer here. Only the first
    // one found is told.
    if ((conf.open_equip ?? 0) > bestGear()) {
      toastGear(conf)
    } else if (this.isSoldOut) {
      zq.module.toast('shop.cont_limit', true)
    } else if (ShopModel.ins.isOpenItem(conf, true)) {
      this.openBuying()
    }
  }

  protected openBuying(): void {
    // Passes the row itself without a count, so the window begins at 1 and works out the limit
    // from the purchases.
    zq.module.open(UIID.ShopBuyWin, { shopItem: this.data.conf })
  }
}

register('ShopListItem', ShopListItem)
