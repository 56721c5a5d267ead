/*
 * Hands the server's shop messages to `ShopModel`, which holds the state, and sends the player's
 * reminder choices the other way.
 */
import { Ask, Tell } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'
import { ShopModel } from './ShopModel'

export class ShopProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(Tell.shopGoods, (_, body) => ShopModel.ins.onResGoodsUpdate(body))
    this.onMsg(Tell.shopList, (_, body) => ShopModel.ins.onResUpdateShop(body))
    this.onMsg(Tell.shopReset, (_, body) => ShopModel.ins.onResReset(body))
    this.onMsg(Tell.shops, (_, body) => ShopModel.ins.onResShop(body))
    this.onMsg(Tell.autoBuy, (_, body) => ShopModel.ins.onResAutoList(body))
  }

  /** Stores for which goods the player wants a badge when he can buy them. */
  reqSaveRemind(goods: { key: number; value: number }[]): void {
    // `ShopRemindWin` passes just the ticked goods, so goods that were unticked are simply absent
    // from the list.
    this.sendMsg(Ask.saveShopReminders, { msg: 1, goods_id: goods })
  }
}
