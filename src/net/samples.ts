import type { Samples } from '../samples'

export const samples: Samples = {
  ForceUpdateWin: () => [
    { force: true, update_for: 1 },
    { force: false, update_for: 2 },
  ],
  ShiLingTipsWin: () => [1],
  NetErrorWin: () => [undefined, { dec: 'common.kick_off', single: true }],
}
