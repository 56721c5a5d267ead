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
  /** number of purchases */
  readonly cont: number
  readonly model: LabaDiceModel
}

/** Shows the shop of the board, which is open for a limited time. */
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

/** Shows goods of the shop. They are bought one by one, with a request of the event. */
export class LabaDiceShopItem extends ShopListItem<Offer> {
  protected override openBuying(): void {
    const { conf: shopItem, model } = this.data
    const buyFunc = () => model.reqShop(shopItem.cid, 1)
    zq.module.open(UIID.ShopBuyWin, { shopItem, isDice: true, num: 1, maxNum: 1, buyFunc })
  }
}

register('LabaDiceShopItem', LabaDiceShopItem)
