import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { PlaceChangeWin } from '../../ranks/PlaceChange'
import { RankEnum } from '../../ranks/RankEnum'

/** Tells the player how he has moved in a ranking since he saw it last. */
export class SawingLogsTip extends PlaceChangeWin<{ readonly rankType: number; readonly last?: number }> {
  override initView(): void {
    // the place is told as seen before a slow window is there
    const { rankType, last = models.RankingModel.lastPlaceIn(rankType) } = this._vdata
    const own = models.RankModel.getRankDatas(RankEnum.Tag.RankMine, rankType)
    if (own) {
      const place = own.index ?? 0
      this.showChange(last, place)
      zq.proxy.activity.reqChongbangRank(rankType, place)
    }
  }
}
