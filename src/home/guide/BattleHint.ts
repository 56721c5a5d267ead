import { GuideType } from '../../app/items/GameEnum'
import { zq } from '../../app/zq'
import type { BaseViewComp } from '../../ui'

const GONE_SECONDS = 0.8
const AGAIN_SECONDS = 6

/**
 * The hint that asks for taps on the idle battle. It disappears after the first tap, and may come back when the player stops
 * tapping.
 */
export class BattleHint {
  isTired = false
  private isGoing = false

  constructor(
    private readonly view: BaseViewComp,
    /** runs each time the hint disappears */
    private readonly gone: () => void = () => {},
  ) {
    view.addEvent('ClickFightGJ', this.onTap, this)
  }

  private onTap(): void {
    const { guide } = zq
    if (this.isGoing || guide.getGuideCfg(guide.currGuideId)?.type !== GuideType.fight) {
      return
    }
    this.isGoing = true
    this.view.scheduleOnce(this.go, GONE_SECONDS)
    this.view.unschedule(this.reset)
    this.view.scheduleOnce(this.reset, AGAIN_SECONDS)
  }

  private readonly go = (): void => {
    this.isGoing = false
    this.isTired = true
    this.gone()
  }

  /** Shows the hint again, as for a new step. */
  readonly reset = (): void => {
    this.view.unschedule(this.go)
    this.isGoing = false
    this.isTired = false
  }
}
