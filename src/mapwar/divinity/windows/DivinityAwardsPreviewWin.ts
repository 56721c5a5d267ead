import { Ask } from '../../../../proto'
import { zq } from '../../../app/zq'
import { ArenaAwardItem, type AwardBand } from '../../../pvp/arena/ArenaAwardItem'
import { RankEnum } from '../../../ranks/RankEnum'
import { RankModel } from '../../../ranks/RankModel'
import { BaseWinComp } from '../../../ui'
import { DivinityModel } from '../DivinityModel'
import type { RankAwardRow } from '../tables'

const { Type, Tag } = RankEnum
const MEDALS = 3

/** The first three places have rows of their own, all others are grouped in bands. */
export const bandsOf = (rows: readonly RankAwardRow[]): AwardBand[] =>
  rows.map(({ id, rank, rank_award }, at) => ({
    rank: id <= MEDALS ? [rank, rank] : [(rows[at - 1]?.rank ?? 0) + 1, rank],
    rank_award,
  }))

/** Shows the awards for places in the season's ranking. */
export class DivinityAwardsPreviewWin extends BaseWinComp<undefined> {
  override initView(): void {
    const left = () => DivinityModel.ins.getSeasonRange()[1] - zq.timer.getServerTime()
    this.tellTimeLeft('labEndTime', left, { words: 'copy.sjdjs' })
    this.updateXList('rankList', bandsOf(DivinityModel.ins.getRankAwardsCfgs().values))
    this.keepAsked(this.ask)
    this.keepDrawn(this.drawOwn)
  }

  private ask(): void {
    this.reqModuleAction(Ask.ranking, { type: Type.Divinity })
  }

  private drawOwn(): void {
    const [own] = [RankModel.ins.getRankDatas(Tag.RankMine, Type.Divinity)].flat()
    const rank = Number(own?.index ?? 0)
    const data =
      rank > 0 ? { rank: [rank], rank_award: DivinityModel.ins.getRankAwards(rank) } : { rank: [-1], rank_award: [] }
    this.get('ArenaAwardItem', ArenaAwardItem, { data })
  }
}
