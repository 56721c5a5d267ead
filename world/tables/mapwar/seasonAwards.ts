import type { ItemPair } from '../../../src/app/cfg/rows'
import { JADE, SAND } from '../../../src/app/items/things'

/** the last place of each band in the ranking of a season, and the worth of its award */
export const PLACES = [
  [1, 1000],
  [2, 800],
  [3, 650],
  [10, 450],
  [20, 320],
  [50, 200],
  [99_999, 100],
] as const

/** `money`: the currency of the war's own shop */
export const awardOf = (money: number, worth: number): readonly ItemPair[] => [
  [JADE, worth],
  [money, 2 * worth],
  [SAND, Math.ceil(worth / 40)],
]
