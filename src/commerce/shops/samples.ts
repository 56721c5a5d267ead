/*
 * Supplies data for opening three of the shop windows as samples. Each entry is a function, so
 * tables and models are read when it is called.
 */
import { ShopEnum } from '../../app/items/ShopEnum'
import type { Samples } from '../../samples'
import { goodsOf, shopGroups } from './goods'
import { ShopModel } from './ShopModel'

const { Common, Yunyou } = ShopEnum.ID

/** Fills the merchant's list with goods of different prices, one of them bought. */
function offered(): undefined {
  const goods = goodsOf(Yunyou).slice(0, 9)
  ShopModel.ins.onResUpdateShop({ goods_list: goods.map(({ cid }, at) => ({ key: cid, value: Number(at === 4) })) })
}

export const samples: Samples = {
  // `offered()` fills the merchant's list and returns undefined, which itself becomes the first
  // sample: the window without data.
  ShopWin: () => [
    offered(),
    ...shopGroups()
      .slice(1)
      .flatMap(({ info }) => info.map(({ shop_id }) => ({ tabIdx: shop_id }))),
  ],
  ShopBuyWin: () =>
    goodsOf(Common)
      .slice(0, 1)
      .map((shopItem) => ({ shopItem, num: 2 })),
  ShopRemindWin: () => [{ shop_id: Common }],
}
