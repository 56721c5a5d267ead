import type { Samples } from '../../samples'
import { XianLingModel } from './XianLingModel'

export const samples: Samples = {
  XianLingPage: () => {
    // some targets can be claimed, one is claimed
    XianLingModel.ins.setDatas({ 1: 65, 2: 0, 101: 1 }, false)
    return [0, 1, 2].map((tabIdx) => ({ tabIdx }))
  },
}
