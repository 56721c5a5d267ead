/*
 * Announces a change of phase with a picture and a text, for `SafeBattle` and `HunBattle` only.
 * `updateView` compares the model's stage with the last known one, and the countdown in `Passing`
 * removes the banner.
 */
import { register } from '../../../../engine'
import { TdhwMathStage } from '../../state'
import { ZiroDuvMeetModel } from '../../ZiroDuvMeetModel'
import { warImage } from '../look'
import { Passing } from './Passing'

const STAYS = 3
const { BattleBef, SafeBattle, HunBattle } = TdhwMathStage
const ICONS: { readonly [stage: number]: string | undefined } = {
  [SafeBattle]: 'img_ziroduv_aq',
  [HunBattle]: 'img_ziroduv_hz',
}

/** Announces a new phase of the battle. */
export class ZiroDuvSafeOrHunBattle extends Passing {
  /** the last known phase: the phase in which the player enters isn't announced */
  private known: TdhwMathStage | undefined

  updateView(): void {
    const { stage } = ZiroDuvMeetModel.ins.matchState
    this.known ??= stage
    if (stage === this.known) {
      return
    }
    const icon = ICONS[stage ?? 0]
    // Remembered before the picture is checked, so a phase without one also counts as seen.
    this.known = stage
    if (!icon) {
      // Stops the countdown of a banner that is hidden at once.
      this.time = 0
      this.node.active = false
      return
    }
    this.time = STAYS
    this.growIn().start()
    this.updateImg('tuwenIcon', warImage(icon))
    this.updateRichText('tuWenText', this.localized('ziroduvmeet.occupy'))
  }

  /**
   * Presets the known phase, so that a battle already under way is announced instead of being
   * taken as the starting point.
   */
  openView(): void {
    this.known = BattleBef
    this.updateView()
  }
}

register('ZiroDuvSafeOrHunBattle', ZiroDuvSafeOrHunBattle)
