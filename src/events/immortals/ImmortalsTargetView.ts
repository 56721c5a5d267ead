/*
 * Draws the quest list and a bar with the milestones of one group. The field wheel holds the group
 * on show: initShow picks it from the last claimed milestone, a tap in listLun changes it through
 * choose, and drawGoals draws the bar from it. The items read their states from ImmortalsModel and
 * send the claims, quests one by one and milestones together.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Claim } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { ProgressBar, register } from '../../engine'
import { AwardMark, markedAward } from '../../items/marked'
import { BaseItem, ClaimButton, XList, XListItem } from '../../ui'
import { alongMarks } from '../../welfare/goals/barRate'
import { goTo } from '../../welfare/goals/GoalItem'
import { ImmortalsModel, immortals } from './ImmortalsModel'
import { ImmortalsPanel } from './ImmortalsPanel'
import type { ImmortalsGoal, ImmortalsQuest } from './tables'

/** type of quests without a number: they are either done or not */
const YES_OR_NO = 7

/** Shows quests, and the milestones for their points in groups ("wheels"). */
export class ImmortalsTargetView extends ImmortalsPanel {
  private wheel = 1

  override initEvents(): void {
    this.get('listLun', XList)?.setSelectHandler((_: unknown, at: number) => this.choose(at + 1))
  }

  /**
   * The group must be set before the base method runs, as that one has drawPart select its tab.
   */
  override initShow(): void {
    const { goals, claimedGoal } = ImmortalsModel.ins
    // After milestone 5, the group of milestone 6 opens; past the end, that of the last milestone
    // does.
    const next = goals.find(({ id }) => id === (claimedGoal || 1) + 1) ?? goals.at(-1)
    this.wheel = next?.wheel ?? 1
    super.initShow()
    this.keepDrawn(this.drawGoals)
  }

  protected drawPart(): void {
    const model = ImmortalsModel.ins
    // A Set drops repeated numbers and keeps their order, so each group gets one tab.
    const wheels = [...new Set(model.goals.map(({ wheel }) => wheel))]
    this.updateXList('listView', model.getTaskList())
    this.updateImg('imgIconFirst', CfgUtils.getIconByCode(immortals().get('Config').points_1))
    this.updateXList('listLun', wheels)
    // Groups are numbered from 1, list positions from 0.
    this.get('listLun', XList, { selectedId: this.wheel - 1 })
  }

  private choose(wheel: number): void {
    // Rejects a position of -1, which arrives here as 0, and the group that is already on show.
    if (wheel > 0 && wheel !== this.wheel) {
      this.wheel = wheel
      this.keepDrawn(this.drawGoals)
    }
  }

  private drawGoals(): void {
    const { ins: model } = ImmortalsModel
    const own = model.goals.filter(({ wheel }) => wheel === this.wheel)
    // The bar of a group starts where the group before it ended; the first group starts at 0.
    const { goal: base = 0 } = model.goals.filter(({ wheel }) => wheel === this.wheel - 1).at(-1) ?? {}
    const rate = model.getBarRateByVals(
      own.map(({ goal }) => goal),
      model.score,
      base,
    )
    this.updateImg('bgWheel', `lmmortals4#bg_0${this.wheel}`)
    this.updateLabel('labContent', this.localized('xianzun.dqjd', [model.score]))
    this.updateXList('listAward', own)
    // The rate is held between 0 and 1, so a score below the start of this group leaves the bar
    // empty, and one beyond its last mark fills it.
    this.get('scoreMask', ProgressBar, { progress: alongMarks(Math.min(1, Math.max(0, rate)), own.length) })
  }
}

export class ImmortalsQuestItem extends XListItem<ImmortalsQuest> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onTap)
  }

  override dataChanged(): void {
    const { dec, type, target, award } = this.data
    const model = ImmortalsModel.ins
    const done = model.progressOf(this.data)
    this.updateLabel('labDec', dec)
    // A quest of type 7 shows (1/1) once its target is reached and (0/1) before; the others show
    // their count, such as (3/5).
    this.updateLabel('labLimit', type === YES_OR_NO ? `(${Number(done >= target)}/1)` : `(${done}/${target})`)
    this.updateXList('listAward', GameUtils.createProps(award))
    this.get('btnGet', ClaimButton, { state: model.stateOf(this.data) })
  }

  private onTap(): void {
    // A quest in any state but ready leads to its link instead of sending a claim.
    if (ImmortalsModel.ins.stateOf(this.data) !== Claim.ready) {
      goTo(this.data.link)
    } else {
      zq.proxy.activity.Req_Xianzun_Task(this.data.id)
    }
  }
}

/** Shows a milestone on the bar. */
export class ImmortalsAwardItem extends XListItem<ImmortalsGoal> {
  override dataChanged(): void {
    const { id, goal, award } = this.data
    const model = ImmortalsModel.ins
    const isReady = model.isGoalReady(this.data)
    // Claimed is tested first, and it covers each milestone up to the last claimed id.
    const mark = model.claimedGoal >= id ? AwardMark.claimed : isReady ? AwardMark.ready : AwardMark.plain
    // The request names no milestone, since all reached ones are paid together.
    const claim = () => zq.proxy.activity.Req_Xianzun_Score()
    this.get('BaseItem', BaseItem, { data: markedAward(award.slice(0, 1), mark, claim)[0] })
    this.updateLabel('lbScore', String(goal))
    // The point follows the score, whether or not the award has been claimed.
    this.updateImg('imgPoint', `xianzun#img_${goal <= model.score ? 'dc' : 'wdc'}`)
  }
}

/** Shows the tab of a group of milestones. */
export class ImmortalsLunItem extends XListItem<number> {
  override dataChanged(): void {
    this.selectChange()
  }

  override selectChange(): void {
    // Group 2 uses btn_2, and btn_2_on while it is selected.
    this.updateImg('imgLun', `xianzun#btn_${this.data}${this.selected ? '_on' : ''}`)
  }
}

register('ImmortalsTargetView', ImmortalsTargetView)
register('ImmortalsQuestItem', ImmortalsQuestItem)
register('ImmortalsAwardItem', ImmortalsAwardItem)
register('ImmortalsLunItem', ImmortalsLunItem)
