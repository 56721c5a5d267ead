import type { Samples } from '../../samples'

export const samples: Samples = {
  YunyingPage: () => [1104201, 1104301].map((actId) => ({ bigId: 11, actId })),
  YunyingWin: () => [{ actId: 104401 }],
  YunyingExtraWin: () => [{ actId: 1104201, extraId: 1, args: { actId: 1104201, decKey: 'act.choujiang' } }],
  LordFallWishSelectedWin: () => [1104201],
}
