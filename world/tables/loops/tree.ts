// The prizes of the wishing tree, with their weights.
import { BREAK_PILL, CHIP, FRUIT, PILL, SAND } from '../../../src/app/items/things'
import type { TreePrize } from '../../../src/events/loop/tables'
import { hours } from '../items/hours'
import { roster } from '../partners/roster'
import { CRIMSON, FLAME, GOAT_EGG, GOLDEN, HORN_EGG } from '../welfare/things'

/** chops after which the great prize is sure */
const best = roster.filter(({ quality }) => quality === 5).map(({ id }) => id)

/** [thing, chance in a server's first three weeks, chance from then on], in hundredths of a percent */
const PRIZES: readonly (readonly [award: number, prob: number, prob1: number])[] = [
  [best[0] as number, 60, 50],
  // a second one joins it later
  [best[1] as number, 0, 30],
  [(best[0] as number) + CHIP, 240, 220],
  [CRIMSON, 500, 600],
  [GOLDEN, 900, 1000],
  [hours(SAND, 1)[0], 1000, 1000],
  [FLAME, 1000, 1000],
  [GOAT_EGG, 1200, 1200],
  [hours(FRUIT, 1)[0], 1300, 1200],
  [HORN_EGG, 1400, 1300],
  [hours(BREAK_PILL, 1)[0], 1200, 1200],
  [hours(PILL, 1)[0], 1200, 1200],
]

export const treePrizes: readonly TreePrize[] = PRIZES.map(([award, prob, prob1], at) => ({
  id: at + 1,
  award,
  prob,
  prob1,
  ...(at === 0 && { guaran: 1 }),
}))
