// Gifts for growing: ladders of goals for partners, artifacts and relics, in events of several kinds.
import type { ItemPair } from '../app/cfg/rows'
import { models } from '../app/registry'

type Listed<Value> = { readonly [step: number]: Value }

/** `id`: for whom it is, `cid`: what grows. */
export interface AscendRow {
  readonly id: number
  readonly cid: number
  readonly name: string
  readonly pack: Listed<readonly ItemPair[]>
  /** what must have grown how far */
  readonly star: Listed<readonly [code: number, level: number]>
  readonly text: Listed<string>
  /** where it grows */
  readonly skip?: string
}
export const AscendKind = { star: 1, artifact: 2, relic: 3, refining: 4 } as const

/** A step of a ladder; `ccid` counts them from 1. */
export interface AscendStep {
  readonly id: number
  readonly cid: number
  readonly ccid: number
  readonly pack: readonly ItemPair[]
  readonly star: readonly [code: number, level: number]
  readonly text: string
  readonly skip: string
}
export const StepState = { pending: 0, claimed: 1, due: 2 } as const
export type StepState = (typeof StepState)[keyof typeof StepState]

const PLACES = 100
/** Under it stands how many steps of a ladder were claimed. */
export const ladderKey = ({ id, cid }: Pick<AscendRow, 'id' | 'cid'>): number => PLACES * id + cid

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

/** How a step stands for whoever has claimed so many of its ladder. */
export function stateAfter(claimed: number, step: AscendStep): StepState {
  return claimed >= step.ccid ? StepState.claimed : isGrown(step) ? StepState.due : StepState.pending
}

interface Treasure {
  readonly code: number
  readonly star: number
}

/** One is as far, worn or not; an awakening has changed its code. */
function holds([code, level]: AscendStep['star'], pieces: readonly Treasure[]): boolean {
  const { BagModel } = models
  const family = BagModel.checkCodeTransform(code)
  return pieces.some((piece) => piece.star >= level && BagModel.checkCodeTransform(piece.code) === family)
}

/** Whether the player has come as far as a step asks. */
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
