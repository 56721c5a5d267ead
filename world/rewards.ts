import type { Reward } from './Player'

/** Adds up the counts of each thing; a count below 0 is a debt. */
export function balance(rewards: readonly Reward[]): Reward[] {
  const counts = new Map<number, number>()
  for (const [code, count] of rewards) {
    counts.set(code, (counts.get(code) ?? 0) + count)
  }
  return [...counts].filter(([, count]) => count !== 0)
}

/** Adds up the counts of each thing, and leaves out things with a count of 0 or less. */
export const together = (rewards: readonly Reward[]): Reward[] => balance(rewards).filter(([, count]) => count > 0)

/** the greatest error of a sum of fractions */
const TRIFLE = 1e-6

const wholeOf = (count: number): number => Math.floor(count + TRIFLE)

/** The whole things of an amount that grows by fractions: a claim gives these. */
export const whole = (grown: readonly Reward[]): Reward[] =>
  grown.map(([code, count]): Reward => [code, wholeOf(count)]).filter(([, count]) => count > 0)

/** The fractions that are left for the next claim, so that frequent claims lose nothing. */
export const restOf = (grown: readonly Reward[]): Reward[] =>
  grown.map(([code, count]): Reward => [code, count - wholeOf(count)]).filter(([, count]) => count > TRIFLE)
