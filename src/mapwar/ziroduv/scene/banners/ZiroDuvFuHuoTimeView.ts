/*
 * Counts down to the revival of the player's own team. `updateView` follows the team's state and
 * starts the banner's entry or exit only when that state changes, while `updateTime` writes the
 * remaining time. If the time stays at zero although the team is still down, `update` replaces the
 * countdown with a reason.
 */
import { DateUtils } from '../../../../app/utils/DateUtils'
import { game, register } from '../../../../engine'
import { TdhwTeamState } from '../../state'
import { ZiroDuvMeetModel } from '../../ZiroDuvMeetModel'
import { Passing } from './Passing'

const [WAITING, USED_UP] = ['#8aff92', '#ff4e4e']
const STALLED = 2000

/** The time until the player's fallen team revives. */
export class ZiroDuvFuHuoTimeView extends Passing {
  private isOn = false
  /** time at which the team should have revived, if it hasn't */
  private stalled: number | undefined

  private get team() {
    return ZiroDuvMeetModel.ins.getOwnPlayerInfo()?.teamState
  }

  updateView(): void {
    const isDown = this.team?.state === TdhwTeamState.Revive
    if (isDown !== this.isOn) {
      this.isOn = isDown
      this.stalled = undefined
      // `growIn` returns a tween that isn't running yet, so it has to be started here.
      if (isDown) {
        this.growIn().start()
      } else {
        this.fadeOut()
      }
    }
    this.updateTime()
  }

  updateTime(): void {
    if (!this.isOn) {
      return
    }
    // Negative and missing times both count as 0.
    const time = Math.max(0, this.team?.time ?? 0)
    if (time > 0) {
      this.stalled = undefined
    } else if (this.stalled !== undefined) {
      // The zero has been written once already. Writing it again would cover the reason that
      // `update` may have put into the same label.
      return
    } else {
      this.stalled = game.clock.now()
    }
    this.updateLabel('fhStxt', { text: DateUtils.getFormatBySecond3_2(time), colour: WAITING })
  }

  override update(): void {
    // With `stalled` at 10000, the reason appears once the clock passes 12000; a positive time
    // before that clears `stalled` and the countdown goes on.
    if (this.isOn && this.stalled !== undefined && game.clock.now() - this.stalled > STALLED) {
      const reason = ZiroDuvMeetModel.ins.hasRefuge ? 'noLives' : 'noRefuge'
      this.updateLabel('fhStxt', { text: this.localized(`ziroduvmeet.${reason}`), colour: USED_UP })
    }
  }
}

register('ZiroDuvFuHuoTimeView', ZiroDuvFuHuoTimeView)
