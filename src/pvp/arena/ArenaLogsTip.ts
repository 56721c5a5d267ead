import { PlaceChangeWin } from '../../ranks/PlaceChange'

export interface RankChange {
  readonly rank: number
  readonly lastRank: number
}

/** Shows the player's old and new place in the arena. */
export class ArenaLogsTip extends PlaceChangeWin<RankChange> {
  override initView(): void {
    const { rank, lastRank } = this._vdata
    this.showChange(lastRank, rank)
  }
}
