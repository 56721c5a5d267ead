/*
 * Draws a strip of point milestones: the player's points, a bar towards the goals, and an award
 * cell for each row of `WeeksGoal`. The points are the bag's count of the item that `Config`
 * names, and panel and cells read them through the same function. A cell works out its own mark
 * from those points and from the claims in `SevenGoalModel`.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { ProgressBar, register } from '../../engine'
import { AwardMark, markedAward } from '../../items/marked'
import { BaseItem, BaseViewComp, XListItem } from '../../ui'
import type { RankingactTables } from '../tables'
import { alongMarks } from './barRate'
import { goalTable } from './GoalModel'
import { SevenGoalModel } from './SevenGoalModel'

const pointsNow = (): number => models.BagModel.getItemCount(goalTable('Config').property)

/** Shows the player's points for goals, and a bar with the awards for them. */
export class SevenGoalScorePanel extends BaseViewComp {
  override initShow(): void {
    this.keepDrawn(this.drawScore)
  }

  private drawScore(): void {
    const rows = goalTable('WeeksGoal').values
    const points = pointsNow()
    const goals = rows.map(({ goal }) => goal)
    this.updateImg('imgIconFirst', CfgUtils.getIconByCode(goalTable('Config').property))
    this.updateLabel('labContent', this.localized('xianzun.dqjd', [points]))
    const rate = SevenGoalModel.ins.getBarRateByVals(goals, points)
    // With 4 goals, a rate of 0.25 fills 0.5 / 3.5 of the bar, about 0.14, and a rate of 1 fills
    // it whole.
    this.get('scoreMask', ProgressBar, { progress: alongMarks(rate, goals.length) })
    this.updateXList('listAward', rows)
  }
}

export class SevenGoalAwardItem extends XListItem<RankingactTables['WeeksGoal']> {
  override dataChanged(): void {
    const { id, goal, award } = this.data
    const isReached = goal <= pointsNow()
    // One number stands for all claims: with an index of 3, the rows with ids 1 to 3 count as
    // claimed. Ids therefore have to rise in the order of claiming.
    const isClaimed = SevenGoalModel.ins.getScoreAwardIdx() >= id
    const mark = isClaimed ? AwardMark.claimed : isReached ? AwardMark.ready : AwardMark.plain
    const claim = () => zq.proxy.activity.reqQiqimubiaoTargetAward()
    this.get('BaseItem', BaseItem, { data: markedAward(award.slice(0, 1), mark, claim)[0] })
    this.updateLabel('lbScore', String(goal))
    this.updateImg('imgPoint', `xianzun#img_${isReached ? 'dc' : 'wdc'}`)
  }
}

register('SevenGoalScorePanel', SevenGoalScorePanel)
register('SevenGoalAwardItem', SevenGoalAwardItem)
