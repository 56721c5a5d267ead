// What steps cost before the half year was planned: who took them then is given back what he paid.
import type { ItemPair } from '../src/app/cfg/rows'
import { BREAK_PILL, IRON, LING_QI, PILL, SAND } from '../src/app/items/things'

const LEVELS_PER_BREAK = 20
const STEEP_FROM = 60
const rising = (level: number): number => Math.max(1, level / STEEP_FROM)

/** the price of one step, by its number; the first level costs nothing */
type Price = (step: number) => readonly ItemPair[]

const partnerLevel: Price = (level) => [
  [LING_QI, Math.round((20 + level * 8) * rising(level) ** 4)],
  ...(level > LEVELS_PER_BREAK ? [[PILL, Math.ceil((level / 20) * rising(level))] as const] : []),
]
const partnerBreak: Price = (step) => [
  [LING_QI, 1000 * step * step],
  [BREAK_PILL, Math.round(4 * step * rising(step * LEVELS_PER_BREAK) ** 2)],
]
const gearLevel: Price = (level) => [
  [LING_QI, 40 + level * 12],
  [IRON, Math.floor(level / 10)],
]
const companionLevel =
  (quality: number): Price =>
  (level) => [[LING_QI, 60 * quality * level]]

const law =
  (quality: number): Price =>
  (level) => [
    [SAND, Math.ceil(level / 5)],
    [LING_QI, 120 * quality * level],
  ]

/** All steps from the first that costs something up to this one. */
const sum = (price: Price, first: number, last: number): readonly ItemPair[] =>
  Array.from({ length: Math.max(0, last - first + 1) }, (_, at) => price(first + at)).flat()

export const formerly = {
  partnerLevels: (level: number) => sum(partnerLevel, 2, level),
  partnerBreaks: (step: number) => sum(partnerBreak, 1, step),
  gearLevels: (level: number) => sum(gearLevel, 2, level),
  companionLevels: (quality: number, level: number) => sum(companionLevel(quality), 1, level),
  laws: (quality: number, level: number) => sum(law(quality), 1, level),
}
