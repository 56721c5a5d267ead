import type { ItemPair } from '../../../src/app/cfg/rows'
import { CHIP } from '../../../src/app/items/things'
import { beauties } from './beauties'
import { fairyDesigns } from './designs/fairies'
import { matrixDesigns } from './designs/matrices'
import { UNLOCK } from './growth'
import { joinsAt } from './joining'
import { preciousDesigns, unlockingChips } from './preciouses'

/** Stages behind which the pages of the companions open. */
export const companionStages = { power: 15, fairy: 20, law: 24, matrix: 25, talents: 28, precious: 27 } as const

interface Known {
  readonly id: number
  readonly name?: string
  readonly quality: number
}
const unlocks = (quality: number): number => UNLOCK[quality as keyof typeof UNLOCK]
const FOUND: readonly (readonly [opens: number, things: readonly Known[], price: (quality: number) => number])[] = [
  [companionStages.power, beauties, unlocks],
  [companionStages.fairy, fairyDesigns, unlocks],
  [companionStages.matrix, matrixDesigns, unlocks],
  [companionStages.precious, preciousDesigns, unlockingChips],
]

export const lateCompanions = FOUND.flatMap(([, things]) =>
  things.filter(({ id }) => joinsAt(id) > 0).map(({ id, name }) => ({ id, name, stage: joinsAt(id) })),
)

/** the number of stages between the opening of a page and the first companion of its kind */
const SOON = 8
const FIND = 6

/** The companions whose chips are complete at this stage. */
export const foundBy = (stage: number): ReadonlySet<number> =>
  new Set(
    FOUND.flatMap(([opens, things, priceOf]) => {
      const rounds = Math.floor((stage - opens) / things.length)
      const isFound = ({ id, quality }: Known, at: number) =>
        joinsAt(id) > 0
          ? stage >= joinsAt(id)
          : (at === 0 && stage >= opens + SOON) || rounds * FIND >= priceOf(quality)
      return things.filter(isFound).map(({ id }) => id)
    }),
  )

/**
 * The chips at the end of a stage: those of the first companion until it is complete, then those of all in turn. A companion
 * that joins late comes with all its chips.
 */
export const chipsOf = (stage: number): ItemPair[] =>
  FOUND.flatMap(([opens, things, priceOf]): ItemPair[] => {
    const since = stage - opens
    const [first] = things
    if (since <= 0 || !first) {
      return []
    }
    const joins = things.find(({ id }) => joinsAt(id) === stage)
    if (joins) {
      return [[joins.id + CHIP, priceOf(joins.quality)]]
    }
    const price = priceOf(first.quality)
    if (since <= SOON) {
      return [[first.id + CHIP, Math.ceil(price / SOON)]]
    }
    // the others don't get more chips while a companion is still to come
    const { id } = things[since % things.length] ?? first
    return joinsAt(id) > stage ? [] : [[id + CHIP, FIND]]
  })
