import { zq } from '../app/zq'
import type { EquipSuitRow } from './tables'

/** Counts the pieces of a suit. Pieces with a higher break level count, too, so a break never ends a suit. */
export const countOfSuit = (breaks: readonly number[], suit: number): number =>
  breaks.filter((level) => level >= suit).length

/** Gives the active steps of all suits: for each number of pieces the highest suit. */
export function suitSteps(breaks: readonly number[]): EquipSuitRow[] {
  const suits = [...new Set(breaks)].sort((a, b) => a - b)
  const reached = suits.flatMap((suit) =>
    (zq.cfg.get('Equip').get('EquipSuit').get(suit)?.values ?? []).filter(
      ({ cid }) => cid <= countOfSuit(breaks, suit),
    ),
  )
  return [...new Map(reached.map((step) => [step.cid, step])).values()]
}
