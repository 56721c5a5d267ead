/*
 * Gives one sample opening of `YunyingPage`, with the ids that the tests use.
 */
import type { Samples } from '../../../samples'

export const samples: Samples = {
  YunyingPage: () => [{ bigId: 25, actId: 2503501 }],
}
