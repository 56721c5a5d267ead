import { zq } from '../../app/zq'
import type { RankAwardBand } from './tables'

/** Sheets of awards: for each day, for qualified players, and for the final place. */
export const Settlement = { daily: 1, qualified: 2, final: 3 } as const

export interface Band extends RankAwardBand {
  /** first place of the band */
  readonly from: number
}

export function bandsOf(sheet: number): readonly Band[] {
  const rows = zq.cfg.get('Peak').get('RankAward').get(sheet)?.values ?? []
  return rows.map((row, at) => ({ ...row, from: (rows[at - 1]?.rank ?? 0) + 1 }))
}

/** The awards for a place; empty without a place. */
export const awardOf = (sheet: number, place = 0): RankAwardBand['rank_award'] =>
  bandsOf(sheet).find(({ from, rank }) => place > 0 && from <= place && place <= rank)?.rank_award ?? []
