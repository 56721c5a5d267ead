// No view of the game uses this panel.
import { GameUtils } from '../app/items/GameUtils'
import { UIID } from '../app/registry'
import { zq } from '../app/zq'
import { register } from '../engine'
import { BaseViewComp } from '../ui'
import { askRank } from './askRank'
import { RankEnum } from './RankEnum'
import { RankModel } from './RankModel'
import { type RankRow, rankValue } from './rankValue'

/**
 * `Type` names the rankings and `Tag` the kinds of rows that `RankModel` hands out, such as the
 * ranked rows or the player's own row.
 */
const { Type, Tag } = RankEnum
const PLACES = [1, 2, 3] as const
const FLOORS: readonly number[] = [Type.TrialTower, Type.FusangTree, Type.Kunlun]
/** rankings for which the panel shows awards */
const AWARDED: readonly number[] = [Type.TransPlayer, Type.TransGuild, Type.AncientGod]

/** Shows the first three places of a ranking, and a link to the whole ranking. */
export class TopRankPanel extends BaseViewComp {
  private type = 0

  override initEvents(): void {
    // `this.type` is read at the tap, so the button opens the ranking that was set last.
    this.setOnClickButton('labClick', () => zq.module.open(UIID.RankPage, { ranks: [this.type] }))
  }

  setRank(type: number): void {
    // Both functions below read `this.type`, so it has to be set before they are handed over.
    this.type = type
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
    // The player may have no row, or a row without a place. Both give 0 and lead to the text
    // `common.wsb`.
    const place = Number(own?.index ?? 0)
    const words = place > 0 ? this.localized('common.dixming', [place]) : this.localized('common.wsb')
    this.updateLabel('labTitle', this.localized(`rank.tab${type}`))
    this.updateLabel('labMyRank', `${this.localized('common.my_rank')}：${words}`)
    this.updateLabel('labMyExp', this.valueText(own, true))
    for (const at of PLACES) {
      // Places count from 1, the list from 0. The list may be short or have holes, so a missing
      // row falls back to `common.zanwu`.
      const row = rows[at - 1]
      this.updateLabel(`labName${at}`, row?.name ?? this.localized('common.zanwu'))
      this.updateLabel(`labExp${at}`, this.valueText(row))
    }
    // Rankings outside `AWARDED` get an empty list, which also hides the node, so awards of a
    // ranking drawn before do not stay.
    const awards = GameUtils.createProps(AWARDED.includes(type) ? RankModel.ins.getAwards(own) : [], 0)
    this.setShown('awardNode', awards.length > 0)
    this.updateXList('listAward', awards)
  }

  private valueText(row: RankRow | undefined, isOwn = false): string {
    if (!row || !this.type) {
      return ''
    }
    // The value may arrive as a string, so it is converted before it is compared with 0.
    if (this.type === Type.AncientGod && Number(row.value) === 0) {
      return ''
    }
    const text = FLOORS.includes(this.type) ? rankValue.floor(row) : rankValue.number(row)
    return isOwn && this.type === Type.AncientGod ? this.localized('common.shanghai', [text]) : text
  }
}

register('TopRankPanel', TopRankPanel)
