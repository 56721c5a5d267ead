import { Handler } from '../app/Handler'
import { GameUtils } from '../app/items/GameUtils'
import { ZhekouQuan } from '../app/items/GlobalConst'
import type { Samples } from '../samples'

export const samples: Samples = {
  PayAlertWin: () =>
    GameUtils.createProps([[ZhekouQuan, 24]]).map((vo) => ({ vo, payHandler: Handler.create(null, () => {}) })),
}
