import type { Samples } from '../../samples'

export const samples: Samples = {
  YunyingPage: () => [{ bigId: 12, actId: 1205001 }],
  YunyingWin: () => [{ actId: 102401 }],
}
