/**
 * Numbers the values of the must-buy packs; `end_time` has no default.
 */
export const ActChaoZhiVal = {
  Keys: { round: 1, day: 2, open: 3, end_time: 4 },
  _default: { 1: 0, 2: 0, 3: 0 },
} as const
