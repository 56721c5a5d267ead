import type { Reward } from './Player'

/** Each thing once; a count below 0 is owed. */
export function balance(rewards: readonly Reward[]): Reward[] {
  const counts = new Map<number, number>()
  for (const [code, count] of rewards) {
    counts.set(code, (counts.get(code) ?? 0) + count)
  }
  return [...counts].filter(([, count]) => count !== 0)
}

/** Each thing once, and none of which nothing is left. */
export const together = (rewards: readonly Reward[]): Reward[] => balance(rewards).filter(([, count]) => count > 0)

/** Sums of parts may be off by so much. */
const TRIFLE = 1e-6

const wholeOf = (count: number): number => Math.floor(count + TRIFLE)

/** Of what grows by parts, all that a claim gives. */
export const whole = (grown: readonly Reward[]): Reward[] =>
  grown.map(([code, count]): Reward => [code, wholeOf(count)]).filter(([, count]) => count > 0)

/** What it leaves for the next one: whoever claims often loses nothing. */
export const restOf = (grown: readonly Reward[]): Reward[] =>
  grown.map(([code, count]): Reward => [code, count - wholeOf(count)]).filter(([, count]) => count > TRIFLE)
