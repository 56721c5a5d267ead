/*
 * Opens the page once on each of its two tabs.
 */
import type { Samples } from '../../samples'

export const samples: Samples = {
  FindBabyPage: () => [0, 1].map((tabIdx) => ({ tabIdx })),
}
