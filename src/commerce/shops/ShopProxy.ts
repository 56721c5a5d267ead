import { BaseProxy } from '../../app/BaseProxy'
import { ShopModel } from './ShopModel'

export class ShopProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(30801, (_, body) => ShopModel.ins.onResGoodsUpdate(body))
    this.onMsg(30802, (_, body) => ShopModel.ins.onResUpdateShop(body))
    this.onMsg(30803, (_, body) => ShopModel.ins.onResReset(body))
    this.onMsg(30804, (_, body) => ShopModel.ins.onResShop(body))
    this.onMsg(30805, (_, body) => ShopModel.ins.onResAutoList(body))
  }

  /** Goods whose restock the player wants to hear of. */
  reqSaveRemind(goods: { key: number; value: number }[]): void {
    this.sendMsg(10807, { msg: 1, goods_id: goods })
  }
}
