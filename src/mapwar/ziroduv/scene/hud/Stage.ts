/*
 * Keeps the battle's label, its clock and the action box in step with the matchState of
 * ZiroDuvMeetModel. A full refresh goes through updateStageView, while updateStageTime can write
 * the clock alone.
 */
import { DateUtils } from '../../../../app/utils/DateUtils'
import type { BaseViewComp } from '../../../../ui'
import { TdhwMathStage } from '../../state'
import { ZiroDuvMeetModel } from '../../ZiroDuvMeetModel'
import { GOOD } from '../look'

const { Unkown, BaoMing, BattleBef, SafeBattle, HunBattle } = TdhwMathStage
const RED = '#ff8a7a'

/** Shows the kind of battle, and the time of its phase. */
export class Stage {
  /** whether the clock is shown while no building's panel covers it */
  timeBoxIsVis = false

  constructor(private readonly view: BaseViewComp) {}

  private get stage(): TdhwMathStage {
    return ZiroDuvMeetModel.ins.matchState.stage ?? Unkown
  }

  updateStageView(isCovered: boolean): void {
    const { stage, view } = this
    // Every stage except these three has a clock, but a covering panel still hides the box.
    this.timeBoxIsVis = stage !== Unkown && stage !== BaoMing && stage !== BattleBef
    view.setShown('timeBox', this.timeBoxIsVis && !isCovered)
    view.updateLabel('mTimeTxt', {
      text: view.localized(stage === SafeBattle ? 'ziroduvmeet.safeMode' : 'ziroduvmeet.hunbattlemode'),
      colour: stage === HunBattle ? RED : GOOD,
    })
    // Must follow the setShown call above, because updateStageTime writes nothing while timeBox is
    // inactive. A missing time counts as 0.
    this.updateStageTime(ZiroDuvMeetModel.ins.matchState.time ?? 0)
    this.setActVis()
  }

  updateStageTime(time: number): void {
    if (this.view.get('timeBox')?.active) {
      this.view.updateLabel('mTime', DateUtils.getFormatBySecond3_2(Math.max(0, time)))
    }
  }

  setActVis(): void {
    this.view.setShown('actBox', this.stage === SafeBattle || this.stage === HunBattle)
  }
}
