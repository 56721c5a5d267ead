/*
 * Supplies sample arguments for the pages and target windows of both boards.
 */
import type { Samples } from '../../../samples'

export const samples: Samples = {
  YunyingPage: () => [1003001, 1003901].map((actId) => ({ bigId: 10, actId })),
  YunyingExtraWin: () =>
    [1003001, 1003901].map((actId) => ({ actId, extraId: 1, args: { actId, decKey: 'act.choujiang' } })),
}
