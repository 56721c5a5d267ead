import { Ask, Tell } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'
import { ShopModel } from './ShopModel'

export class ShopProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(Tell.shopGoods, (_, body) => this.restock(() => ShopModel.ins.onResGoodsUpdate(body)))
    this.onMsg(Tell.shopList, (_, body) => this.restock(() => ShopModel.ins.onResUpdateShop(body)))
    this.onMsg(Tell.shopReset, (_, body) => this.restock(() => ShopModel.ins.onResReset(body)))
    this.onMsg(Tell.shops, (_, body) => ShopModel.ins.onResShop(body))
    this.onMsg(Tell.autoBuy, (_, body) => ShopModel.ins.onResAutoList(body))
  }

  /** What the player waits for may be there again, or gone. */
  private restock(update: () => void): void {
    update()
  }

  /** Goods whose restock the player wants to hear of. */
  reqSaveRemind(goods: { key: number; value: number }[]): void {
    this.sendMsg(Ask.saveShopReminders, { msg: 1, goods_id: goods })
  }
}
