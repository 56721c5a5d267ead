/*
 * Supplies the data with which pages and windows are opened as samples, one entry for each
 * variant.
 */
import { zq } from '../app/zq'
import { storage } from '../framework'
import type { Samples } from '../samples'
import { offerOfPass } from './goals/passKinds'
import { OrderEvent } from './goals/passTypes'

/**
 * Each value is a function, so config and storage are touched when a sample is requested, not on
 * import.
 */
export const samples: Samples = {
  WelfarePage: () => [
    ...[3, 4, 5, 6, 7, 11, 12, 1, 2, 10, 9].map((tabIdx) => ({ tabIdx })),
    ...[1, 2, 3].map((tabIdx2) => ({ tabIdx: 5, tabIdx2 })),
  ],
  SevenGoalPage: () => {
    // marks the pass as offered today, because the offer would cover the page
    storage.set('SevenGoalBuyShow', 1)
    return [0, 1, 2].map((tabIdx) => ({ tabIdx }))
  },
  SevenGoalOrderBuyWin: () => [offerOfPass(OrderEvent.seven)],
  ResearchWin: () => [{ code: 'first-days' }],
  AdvertAlertWin: () => [zq.cfg.get('Video').get('Gift').values[0] ?? { id: 1 }],
}
