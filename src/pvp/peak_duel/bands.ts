import { zq } from '../../app/zq'
import type { RankAwardBand } from './tables'

/** Sheets of awards: of every day, for who has qualified, for the place in the end. */
export const Settlement = { daily: 1, qualified: 2, final: 3 } as const

export interface Band extends RankAwardBand {
  /** first place of the band */
  readonly from: number
}

export function bandsOf(sheet: number): readonly Band[] {
  const rows = zq.cfg.get('Peak').get('RankAward').get(sheet)?.values ?? []
  return rows.map((row, at) => ({ ...row, from: (rows[at - 1]?.rank ?? 0) + 1 }))
}

/** What a place brings; nobody without one gets anything. */
export const awardOf = (sheet: number, place = 0): RankAwardBand['rank_award'] =>
  bandsOf(sheet).find(({ from, rank }) => place > 0 && from <= place && place <= rank)?.rank_award ?? []
