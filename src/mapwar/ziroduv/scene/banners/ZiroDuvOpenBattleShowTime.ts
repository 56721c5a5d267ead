/*
 * Shows a countdown in `BattleBef` and again in the last part of `HunBattle`. `updateView` reads
 * the match state at each call: the entry, title and colour change only with the stage shown, but
 * the time is written every time. Outside these two periods the banner fades out once.
 */
import { DateUtils } from '../../../../app/utils/DateUtils'
import { register } from '../../../../engine'
import { TdhwMathStage } from '../../state'
import { ZiroDuvMeetModel } from '../../ZiroDuvMeetModel'
import { warConfig } from '../look'
import { Passing } from './Passing'

const QUICK = 0.1
const [BEFORE, AT_THE_END] = ['#8AFF92', '#81f7ff']
const LAST_SECONDS = 120
const { BattleBef, HunBattle } = TdhwMathStage

/** Counts the last seconds before the battle begins or ends. */
export class ZiroDuvOpenBattleShowTime extends Passing {
  /** which of the two is shown */
  private stage: TdhwMathStage | undefined

  updateView(): void {
    const { stage, time = 0 } = ZiroDuvMeetModel.ins.matchState
    // An `end_time` of 0 counts as not set and gives 120 seconds. The limit is included: 120
    // seconds left shows the banner, 121 doesn't.
    const isLast = stage === HunBattle && time <= (warConfig().end_time || LAST_SECONDS)
    if (stage !== BattleBef && !isLast) {
      // `stage` is set only while the banner shows, so repeated calls don't restart the fade.
      if (this.stage !== undefined) {
        this.stage = undefined
        this.fadeOut(QUICK)
      }
      return
    }
    // Without this comparison, each call would shrink the banner and let it grow again.
    if (this.stage !== stage) {
      this.stage = stage
      this.growIn(QUICK).start()
      this.setShown('daojTimeName', stage === BattleBef)
      this.updateLabel('daojTimetxt', { colour: stage === BattleBef ? BEFORE : AT_THE_END })
    }
    const left = DateUtils.getFormatBySecond3_2(Math.max(0, time))
    this.updateLabel('daojTimetxt', stage === BattleBef ? left : this.localized('ziroduvmeet.endsIn', left))
  }
}

register('ZiroDuvOpenBattleShowTime', ZiroDuvOpenBattleShowTime)
