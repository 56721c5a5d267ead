import { PlaceChangeWin } from '../../ranks/PlaceChange'

export interface RankChange {
  readonly rank: number
  readonly lastRank: number
}

/** Where the player stood in the arena, and where he stands now. */
export class ArenaLogsTip extends PlaceChangeWin<RankChange> {
  override initView(): void {
    const { rank, lastRank } = this._vdata
    this.showChange(lastRank, rank)
  }
}
