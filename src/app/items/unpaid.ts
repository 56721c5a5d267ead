import type { ItemPair } from '../cfg/rows'

interface Grown {
  /** thing -> how much less was paid for what has grown than it costs now */
  readonly unpaid?: readonly { readonly key?: number; readonly value?: number }[]
}

/** Takes from a refund what was never paid, as counts below zero. */
export const neverPaid = ({ unpaid = [] }: Grown): ItemPair[] =>
  unpaid.map(({ key = 0, value = 0 }) => [key, -value] as const)
