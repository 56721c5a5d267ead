import type { HuntPrize } from './tables'

/** a task's `done` once its award was claimed */
export const CLAIMED = 1

/** Gives the prizes that a draw can bring now. Their chances are relative to each other. */
export function drawable<Prize extends HuntPrize>(
  pool: readonly Prize[],
  hasCome: (prize: Prize) => boolean,
): readonly Prize[] {
  const prizes = pool.filter((prize) => !prize.explore || hasCome(prize))
  const all = prizes.reduce((sum, { show_prob }) => sum + show_prob, 0)
  return prizes.length === pool.length ? pool : prizes.map((prize) => ({ ...prize, show_prob: prize.show_prob / all }))
}
