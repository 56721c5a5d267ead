/*
 * Supplies sample data for the event page and the prize window, whose params are the event id and
 * the number of draws, as strings.
 */
import type { Samples } from '../../../samples'
import { sampleAward } from '../../draws/results/samples'

const LAUREL = 702001
const TREE_GAIN = 17

export const samples: Samples = {
  YunyingPage: () => [702001, 701401, 702201].map((actId) => ({ bigId: 7, actId })),
  FairyTreeGainWin: () =>
    [1, 10, 50].map((count) => ({ ...sampleAward(TREE_GAIN, count), params: [`${LAUREL}`, `${count}`] })),
}
