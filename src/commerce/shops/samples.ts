import type { Samples } from '../../samples'
import { goodsOf } from './goods'
import { ShopEnum } from './ShopEnum'

const { Common, Huajin, PeakDuel, Welfare } = ShopEnum.ID

export const samples: Samples = {
  ShopWin: () => [undefined, ...[Common, Huajin, PeakDuel, Welfare].map((tabIdx) => ({ tabIdx }))],
  ShopBuyWin: () =>
    goodsOf(Common)
      .slice(0, 1)
      .map((shopItem) => ({ shopItem, num: 2 })),
  ShopRemindWin: () => [{ shop_id: Common }],
}
