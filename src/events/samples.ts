import type { Samples } from '../samples'

export const samples: Samples = {
  YunyingPage: () => [200101, 201901, 202101, 200801, 202201, 203801].map((actId) => ({ bigId: 2, actId })),
  YunyingWin: () => [{ actId: 101101 }],
  // opened with an event, since none has a further view yet
  YunyingExtraWin: () => [{ actId: 100101 }],
  YunyingExtraPage: () => [{ actId: 100101 }],
  YunyingServerMergerPage: () => [23105],
  LimitedCoinBuyWin: () => [{ id: 2_001_012, actId: 200101 }],
}
