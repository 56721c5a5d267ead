// Gifts for the growth of partners, artifacts and relics, which several kinds of events offer in steps.
import type { ItemPair } from '../app/cfg/rows'
import { RecordedClaim } from '../app/claims'
import { models } from '../app/registry'

type Listed<Value> = { readonly [step: number]: Value }

/** A group of gifts. `id`: category, `cid`: kind of growth. */
export interface AscendRow {
  readonly id: number
  readonly cid: number
  readonly name: string
  readonly pack: Listed<readonly ItemPair[]>
  /** code and level that each step needs */
  readonly star: Listed<readonly [code: number, level: number]>
  readonly text: Listed<string>
  /** view in which the player can raise the level */
  readonly skip?: string
}
export const AscendKind = { star: 1, artifact: 2, relic: 3, refining: 4 } as const

/** A step of a group; `ccid` counts from 1. */
export interface AscendStep {
  readonly id: number
  readonly cid: number
  readonly ccid: number
  readonly pack: readonly ItemPair[]
  readonly star: readonly [code: number, level: number]
  readonly text: string
  readonly skip: string
}

const PLACES = 100
/** Gives the key for the number of claimed steps of a group. */
export const ladderKey = ({ id, cid }: Pick<AscendRow, 'id' | 'cid'>): number => PLACES * id + cid

/** The group of such a key. */
export const ladderOf = (key: number): Pick<AscendRow, 'id' | 'cid'> => ({
  id: Math.floor(key / PLACES),
  cid: key % PLACES,
})

export const stepsOf = (rows: AscendRow | readonly AscendRow[]): AscendStep[] =>
  [rows].flat().flatMap(({ id, cid, pack, star, text, skip = '' }: AscendRow) => {
    const [texts, levels] = [Object.values(text), Object.values(star)]
    return Object.values(pack).map((things, at) => ({
      id,
      cid,
      skip,
      ccid: at + 1,
      pack: things,
      star: levels[at] ?? ([0, Number.POSITIVE_INFINITY] as const),
      text: texts[at] ?? '',
    }))
  })

/** Gives the state of a step, by the number of claimed steps. */
export function stateAfter(claimed: number, step: AscendStep): RecordedClaim {
  return claimed >= step.ccid ? RecordedClaim.claimed : isGrown(step) ? RecordedClaim.ready : RecordedClaim.pending
}

interface Treasure {
  readonly code: number
  readonly star: number
}

/**
 * Tells whether the player has a piece with the level of the step, worn or not. The code of an awakened piece differs, so its
 * family is compared.
 */
function holds([code, level]: AscendStep['star'], pieces: readonly Treasure[]): boolean {
  const { BagModel } = models
  const family = BagModel.checkCodeTransform(code)
  return pieces.some((piece) => piece.star >= level && BagModel.checkCodeTransform(piece.code) === family)
}

/** Tells whether the player has reached the level of a step. */
export function isGrown({ cid, star: goal }: Pick<AscendStep, 'cid' | 'star'>): boolean {
  const { BagModel, CardModel } = models
  const [code, level] = goal
  switch (cid) {
    case AscendKind.star:
      return (CardModel.getCard(code)?.star ?? -1) >= level
    case AscendKind.artifact:
      return holds(goal, BagModel.getAllTreasure())
    case AscendKind.relic:
      return holds(goal, BagModel.getAllRelics())
    case AscendKind.refining:
      return (CardModel.getCard(code)?.refining_level ?? -1) >= level
    default:
      return false
  }
}
