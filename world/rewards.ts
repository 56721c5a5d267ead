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
