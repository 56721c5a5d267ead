/*
 * Opens YunyingPage at the pool of prizes as a sample.
 */
import type { Samples } from '../../../samples'

export const samples: Samples = {
  YunyingPage: () => [{ bigId: 10, actId: 1005601 }],
}
