import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { PlaceChangeWin } from '../../ranks/PlaceChange'
import { RankEnum } from '../../ranks/RankEnum'

/** Tells the player how his place in a ranking has changed since he last saw it. */
export class SawingLogsTip extends PlaceChangeWin<{ readonly rankType: number; readonly last?: number }> {
  override initView(): void {
    // `last` comes with the data, since the place can be marked as seen before this window has loaded
    const { rankType, last = models.RankingModel.lastPlaceIn(rankType) } = this._vdata
    const own = models.RankModel.getRankDatas(RankEnum.Tag.RankMine, rankType)
    if (own) {
      const place = own.index ?? 0
      this.showChange(last, place)
      zq.proxy.activity.reqChongbangRank(rankType, place)
    }
  }
}
