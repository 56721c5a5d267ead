import type { ItemPair } from '../app/cfg/rows'
import { type Band, type BandEntry, RankBandsWin } from './RankBands'

interface BandAwards {
  readonly rank_award?: readonly ItemPair[]
}
export interface GuildAwardsData {
  /** 0 for a guild without a place */
  readonly my_rank: number
  readonly confs: readonly BandAwards[]
  /** the places for each entry of `confs`, in the same order */
  readonly area: readonly Band[]
}

/** Lists the awards for all places in the ranking of the guilds' escort. */
export class RankGuildAwardsWin extends RankBandsWin<GuildAwardsData> {
  protected override entries(): readonly BandEntry[] {
    const { confs, area } = this._vdata
    return confs.map(({ rank_award: awards = [] }, at) => ({ band: area[at] ?? [0, 0], awards }))
  }

  /** A place behind the last entry brings the awards of the last entry. */
  protected override ownEntry(entries: readonly BandEntry[], place: number): BandEntry | undefined {
    return super.ownEntry(entries, place) ?? (place > 0 ? entries.at(-1) : undefined)
  }
}
