// Rules of feeding beast souls that the client and the world share.
import type { MonsterSoulLvRow } from '../../companions/tables'

interface Soul {
  readonly quality: number
  readonly level: number
  readonly exp: number
}

/** Returns the experience that a soul needs up to the highest level of its quality. */
export const appetiteOf = (levels: readonly MonsterSoulLvRow[], { quality, level, exp }: Soul): number =>
  levels.reduce((sum, row) => sum + (row.id > level ? (row[`exp_${quality}`] ?? 0) : 0), -exp)

interface Helping {
  /** experience of one piece */
  readonly worth: number
  readonly count: number
}

/** Returns the number of pieces of each food that are eaten until the experience is reached. */
export function eatenOf(foods: readonly Helping[], appetite: number): number[] {
  let left = appetite
  return foods.map(({ worth, count }) => {
    const eaten = Math.min(count, Math.max(0, Math.ceil(left / worth)))
    left -= eaten * worth
    return eaten
  })
}
