/*
 * Opens MiniGame with uiid 1000 as its one sample.
 */
import type { Samples } from '../../samples'

export const samples: Samples = { MiniGame: () => [{ uiid: 1000 }] }
