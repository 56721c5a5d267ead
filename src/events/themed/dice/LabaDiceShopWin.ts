import type { GoodsRow } from '../../../app/cfg/rows'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { goodsById } from '../../../commerce/shops/goods'
import { ShopListItem } from '../../../commerce/shops/ShopListItem'
import { register } from '../../../engine'
import { DiceWin } from './DiceWin'
import type { LabaDiceModel } from './LabaDiceModel'

interface Offer {
  readonly conf: GoodsRow
  /** how many were bought */
  readonly cont: number
  readonly model: LabaDiceModel
}

/** A shop that stands on the board for a while. */
export class LabaDiceShopWin extends DiceWin {
  override initView(): void {
    this.keepDrawn(this.drawGoods)
    this.tellTimeLeft('labTime', () => this.model.getShopLeftTime(), {
      words: 'welfare.huodongshengyushijian',
      colours: ['f6ce99', '85f38b'],
      ended: this.close,
    })
  }

  private drawGoods(): void {
    const { model } = this
    const offers = model.getAllShopItem().flatMap(({ cfg: { product = 0 } }): Offer[] => {
      const conf = goodsById(product)
      return conf ? [{ conf, cont: model.getBuyCount(product) ?? 0, model }] : []
    })
    this.updateXList('listShop', offers)
  }
}

/** Goods of the shop are bought one by one, from the event. */
export class LabaDiceShopItem extends ShopListItem<Offer> {
  protected override openBuying(): void {
    const { conf: shopItem, model } = this.data
    const buyFunc = () => model.reqShop(shopItem.cid, 1)
    zq.module.open(UIID.ShopBuyWin, { shopItem, isDice: true, num: 1, maxNum: 1, buyFunc })
  }
}

register('LabaDiceShopItem', LabaDiceShopItem)
