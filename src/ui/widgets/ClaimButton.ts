import { Claim } from '../../app/claims'
import { localized } from '../../app/items/texts'
import type { Words } from '../../app/registry'
import { Component, register } from '../../engine'
import { BtnColorType, XButton } from './XButton'

export const claimOf = (isReady: boolean, isClaimed: boolean): Claim =>
  isClaimed ? Claim.claimed : isReady ? Claim.ready : Claim.pending

/** Claims an award, or leads to where it is earned; once it is claimed a stamp takes the button's place. */
export class ClaimButton extends Component {
  static override readonly saved = ['done', 'claims', 'leads', 'dot']
  /** name of the stamp, beside the button */
  done = 'imgGot'
  claims: keyof Words = 'task.reaward'
  leads: keyof Words = 'task.goto'
  /** whether a dot calls to it */
  dot = true
  private now: Claim = Claim.pending

  get state(): Claim {
    return this.now
  }

  set state(state: Claim) {
    const { node, claims, leads, done, dot } = this
    const isReady = state === Claim.ready
    const stamp = node.parent?.getChild(done)
    this.now = state
    node.active = state !== Claim.claimed
    if (stamp) {
      stamp.active = state === Claim.claimed
    }
    const button = node.getComponent(XButton)
    if (!button) {
      return
    }
    // a player who taps on to claim doesn't want to leave the view
    button.taps = isReady ? 'give' : undefined
    button
      .setBtnLabel(localized(isReady ? claims : leads))
      .setDefaultBgByType(isReady ? BtnColorType.Small_Yellow : BtnColorType.Small_Green)
      .showRed(isReady && dot)
  }
}

register('ClaimButton', ClaimButton)
