import { type BandEntry, RankBandsWin } from '../../ranks/RankBands'
import type { LoopRanking } from '../loop/tables'
import { awardOfRow } from './loopRaces'

export interface RankAwardsData {
  /** place of the player; 0 if he isn't ranked */
  readonly my_rank: number
  readonly confs: readonly LoopRanking[]
}

/** Shows the awards for each place in the ranking of a recurring event. */
export class RankAwardsWin extends RankBandsWin<RankAwardsData> {
  protected override entries(): readonly BandEntry[] {
    return this._vdata.confs.map((row) => ({ band: row.ranking, awards: awardOfRow(row) }))
  }
}
