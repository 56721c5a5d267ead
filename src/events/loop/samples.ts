import { storage } from '../../framework'
import type { Samples } from '../../samples'

export const samples: Samples = {
  // each group, and parts of the weekly one
  ActLoopPage: () => [9, 1, 3, 11, 4, 8].map((tabIdx) => ({ tabIdx })),
  ActLoopTreePage: () => {
    storage.set('FusangTreeShowFirstYueKa', 1)
    return [undefined]
  },
}
