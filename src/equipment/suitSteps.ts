import { zq } from '../app/zq'
import type { EquipSuitRow } from './tables'

/** Pieces of higher breaks stand in for those of a lower suit: a break never takes anything from the partner. */
export const countOfSuit = (breaks: readonly number[], suit: number): number =>
  breaks.filter((level) => level >= suit).length

/** What counts of all suits: for each number of pieces the best suit that has them. */
export function suitSteps(breaks: readonly number[]): EquipSuitRow[] {
  const suits = [...new Set(breaks)].sort((a, b) => a - b)
  const reached = suits.flatMap((suit) =>
    (zq.cfg.get('Equip').get('EquipSuit').get(suit)?.values ?? []).filter(
      ({ cid }) => cid <= countOfSuit(breaks, suit),
    ),
  )
  return [...new Map(reached.map((step) => [step.cid, step])).values()]
}
