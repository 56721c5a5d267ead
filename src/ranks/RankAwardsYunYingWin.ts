import type { ItemPair } from '../app/cfg/rows'
import { type BandEntry, RankBandsWin } from './RankBands'

export interface EventAwardsData {
  /** 0 for a player without a place */
  readonly my_rank: number
  readonly confs: readonly { readonly ranking: readonly [from: number, to: number] }[]
  readonly model: {
    /** the column with the awards */
    readonly reward: string
    /** some events replace a general award by one of their own */
    transformBigAward?(code: number): number
  }
}

/** Lists the awards for all places in the ranking of an event. */
export class RankAwardsYunYingWin extends RankBandsWin<EventAwardsData> {
  protected override entries(): readonly BandEntry[] {
    const { confs, model } = this._vdata
    const awardsOf = (row: object) => (row as { readonly [column: string]: readonly ItemPair[] })[model.reward] ?? []
    return confs.map((row) => ({
      band: row.ranking,
      awards: awardsOf(row).map(([code, count]) => [model.transformBigAward?.(code) ?? code, count] as const),
    }))
  }
}
