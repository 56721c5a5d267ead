/*
 * Opens the recharge page three times, with tabIdx 0, 1 and 2.
 */
import type { Samples } from '../../samples'

export const samples: Samples = {
  VipShopWin: () => [0, 1, 2].map((tabIdx) => ({ tabIdx })),
}
