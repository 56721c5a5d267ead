import type { ItemPair } from '../../../src/app/cfg/rows'
import { beauties } from './beauties'
import { fairyDesigns } from './designs/fairies'
import { matrixDesigns } from './designs/matrices'
import { UNLOCK } from './growth'

/** Stages behind which the pages of the companions open. */
export const companionStages = { power: 15, fairy: 20, law: 24, matrix: 25, talents: 28 } as const

interface Known {
  readonly id: number
  readonly quality: number
}
const FOUND: readonly (readonly [opens: number, things: readonly Known[]])[] = [
  [companionStages.power, beauties],
  [companionStages.fairy, fairyDesigns],
  [companionStages.matrix, matrixDesigns],
]

const CHIP = 10_000_000
/** so many stages after its page has opened the first of a kind can be unlocked */
const SOON = 8
const FIND = 6

/** Chips at the end of a stage: those of the first one until it is complete, then those of all in turn. */
export const chipsOf = (stage: number): ItemPair[] =>
  FOUND.flatMap(([opens, things]) => {
    const since = stage - opens
    const [first] = things
    if (since <= 0 || !first) {
      return []
    }
    const price = UNLOCK[first.quality as keyof typeof UNLOCK]
    const { id } = things[since % things.length] ?? first
    return [since <= SOON ? [first.id + CHIP, Math.ceil(price / SOON)] : [id + CHIP, FIND]]
  })
