/*
 * Draws an event whose one quest is repeated in rounds. The quest is the first row for the event's
 * type, progress counts within the current round, and roundsDone tells how many are finished.
 * drawQuest combines them into the labels, the bar and the button, and onTap uses the same quest
 * and progress to claim or to follow the link.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { ProgressBar, register } from '../../engine'
import { BasePanelComp, ClaimButton, claimOf } from '../../ui'
import { ActLoopModel, type LoopTab } from './ActLoopModel'
import { followLink, leftTime } from './links'
import type { LoopQuest } from './tables'

/** number of rounds, after which the event is completed */
const ROUNDS = 10
/** event -> event whose picture it uses; then the event whose picture contains its name */
const FRAMES: { readonly [event: number]: number | undefined } = { 14: 8, 16: 5, 18: 5 }
const NAMELESS = 14

/** Shows a blessed land, whose single quest is done round by round. */
export class ActLoopFuDiView extends BasePanelComp<LoopTab> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onTap)
    this.setOnClickButton('btnHelp', () => zq.module.showHelpWin(`${UIID.ActLoopPage}#${this._vdata.type}`))
  }

  override initShow(): void {
    this.keepDrawn(this.drawQuest)
    leftTime(this, 'labTime', this._vdata.type)
  }

  override onActive(): void {
    this.initShow()
  }

  private get quest(): LoopQuest | undefined {
    return ActLoopModel.ins.getCfg().get('Quest').get(this._vdata.type)?.values[0]
  }

  /**
   * Gives 0 without a quest, so that drawQuest and onTap can read it before they check the quest.
   */
  private get progress(): number {
    return this.quest ? ActLoopModel.ins.getProgress(this.quest) : 0
  }

  private drawQuest(): void {
    const { quest, progress } = this
    const { type } = this._vdata
    const roundsDone = ActLoopModel.ins.getRoundsDone(type)
    if (!quest) {
      return
    }
    // A quest without its own wheel shows ROUNDS as its number of rounds.
    const { target, wheel = ROUNDS } = quest
    const isOver = roundsDone === ROUNDS
    this.updateImg('bg', `gui/timelimit/img/bg${type}`)
    this.setShown('imgTitle', type !== NAMELESS)
    this.updateImg('imgTitle', `timelimit#img_${type}`)
    // Event 14 borrows the frame of event 8; one without an entry uses its own number.
    this.updateImg('imgFrame', `timelimit#img_jlyl${FRAMES[type] ?? type}`)
    this.updateLabel('labRound', `w${roundsDone}x${wheel}`)
    this.updateXList('listAward', GameUtils.createProps(ActLoopModel.ins.getAward(quest)))
    this.updateLabel('labWhat', ActLoopModel.ins.getQuestName(quest.quest))
    // Adds the finished rounds: 2 rounds of 50 and 20 in the current one give 120.
    this.updateLabel('labScore', String(progress + roundsDone * target))
    // Progress beyond the target is cut to a full bar. A completed event keeps the bar full,
    // whatever its progress is.
    this.get('barScore', ProgressBar, { progress: isOver ? 1 : Math.min(1, progress / target) })
    this.updateLabel('labPb', isOver ? '' : `${progress}/${target}`)
    this.get('btnGet', ClaimButton, { state: claimOf(progress >= target, isOver) })
  }

  private onTap(): void {
    const { quest, progress } = this
    // A reached target sends the claim, and otherwise the link is followed. Without a quest a tap
    // does nothing.
    if (quest && progress >= quest.target) {
      zq.proxy.activity.Req_Quest_Get(quest.id, quest.cid)
    } else if (quest) {
      followLink(quest.link)
    }
  }
}

register('ActLoopFuDiView', ActLoopFuDiView)
