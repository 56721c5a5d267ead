import { type BandEntry, RankBandsWin } from '../../ranks/RankBands'
import type { LoopRanking } from '../loop/tables'
import { awardOfRow } from './loopRaces'

export interface RankAwardsData {
  /** 0 for who isn't ranked */
  readonly my_rank: number
  readonly confs: readonly LoopRanking[]
}

/** What each place in the ranking of an event brings that comes round again. */
export class RankAwardsWin extends RankBandsWin<RankAwardsData> {
  protected override entries(): readonly BandEntry[] {
    return this._vdata.confs.map((row) => ({ band: row.ranking, awards: awardOfRow(row) }))
  }
}
