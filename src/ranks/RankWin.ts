/*
 * Shows a single ranking without tabs, the first of `ranks` or else Explore. `initView` fixes the
 * number before it starts the request and the drawing, which both read it; the rows then come from
 * RankModel.
 */
import { BaseWinComp } from '../ui'
import { askRank } from './askRank'
import { RankEnum } from './RankEnum'
import { RankItem } from './RankItem'
import { RankModel } from './RankModel'
import { RankModelItem } from './RankModelItem'
import type { RankData } from './RankPage'
import { thirdHead } from './rankValue'

const { Type, Tag } = RankEnum
const FIGURES = 3
const FIRST_GUILD = 1000

/** Shows one ranking in a window. */
export class RankWin extends BaseWinComp<RankData | undefined> {
  private type: number = Type.Explore

  override initView(): void {
    this.type = this._vdata?.ranks?.[0] ?? Type.Explore
    this.updateLabel('labTitle', `${this.localized(`rank.tab${this.type}`)}${this.localized('rank.rank')}`)
    this.updateLabel('labT1', this.localized('rank.t1'))
    this.updateLabel('labT2', this.localized(this.type < FIRST_GUILD ? 'rank.t2' : 'rank.t3'))
    this.updateLabel('labT3', thirdHead(this.type))
    this.keepAsked(this.ask)
    this.keepDrawn(this.drawRanking)
  }

  private ask(): void {
    askRank(this.type)
  }

  private drawRanking(): void {
    const { type } = this
    const rows = RankModel.ins.getRankDatas(Tag.Rank, type)
    const own = RankModel.ins.getRankDatas(Tag.RankMine, type)
    for (const [at, node] of (this.get('nodeModels')?.children ?? []).entries()) {
      node.getComponent(RankModelItem)?.setViewData(rows[at] ?? { type })
    }
    // The first three rows stand as figures, so the list starts at place 4: five rows leave two
    // for it.
    this.updateXList('listRank', rows.slice(FIGURES))
    // Refers to the list alone, so it appears with three filled figures too.
    this.setShown('imgNone', rows.length <= FIGURES)
    this.setShown('myRank', !!own)
    if (own) {
      this.get('myRank', RankItem, { data: own })
    }
  }
}
