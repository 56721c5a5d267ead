/*
 * Gives sample parameters for opening the lantern page and its choice window.
 */
import type { Samples } from '../../../samples'

export const samples: Samples = {
  YunyingPage: () => [{ bigId: 9, actId: 902601 }],
  YuanxiaoChooseWin: () => [{ actId: 902601, curId: 1 }],
}
