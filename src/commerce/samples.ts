import { Handler } from '../app/Handler'
import { GameUtils } from '../app/items/GameUtils'
import { ZhekouQuan } from '../app/items/GlobalConst'
import { models } from '../app/registry'
import type { Samples } from '../samples'
import type { SeveralData } from './charge/BuyShopWin'

/** one was bought, and there are coupons for a few more */
function several(id: number): SeveralData {
  models.BagModel.updateItem({ code: ZhekouQuan, count: '40' })
  return { cfg: models.ChargeModel.getChargeCfg(id) ?? { id }, buy_time: 1, currency: ZhekouQuan }
}

export const samples: Samples = {
  BuyShopWin: () => [several(201613)],
  PayAlertWin: () =>
    GameUtils.createProps([[ZhekouQuan, 24]]).map((vo) => ({ vo, payHandler: Handler.create(null, () => {}) })),
}
