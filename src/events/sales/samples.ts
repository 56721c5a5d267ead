/*
 * Supplies example data for opening each window, with ids that must exist in the configuration to
 * show anything.
 */
import type { Samples } from '../../samples'

export const samples: Samples = {
  CaiLiaoChooseWin: () => [
    {
      items: [
        [20110002, 20],
        [20110003, 6],
        [20110005, 3],
      ],
      index: 0,
      idx: 1,
    },
  ],
  ExChangeShopBuyWin: () => [{ id: 931_001, actId: 202201 }],
  YunyingPage: () => [{ bigId: 2, actId: 203801 }],
}
