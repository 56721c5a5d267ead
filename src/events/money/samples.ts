/*
 * Gives sample data for opening two views, one entry for each event.
 */
import type { Samples } from '../../samples'

export const samples: Samples = {
  YunyingWin: () => [102801, 102802, 103601].map((actId) => ({ actId })),
  // `bigId` drops the last five digits: 1606001 gives 16, and 200501 gives 2.
  YunyingPage: () =>
    [1606001, 1606201, 1600201, 1601301, 1603101, 200501, 200601].map((actId) => ({
      bigId: Math.floor(actId / 100_000),
      actId,
    })),
}
