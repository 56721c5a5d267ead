/*
 * Slides a boss's portrait and name in from opposite sides, adds an effect half a second later,
 * then runs the callback and closes. `setInfo` takes the boss id and the callback; from `initView`
 * on, timers drive everything.
 */
import { Handler } from '../../app/Handler'
import { tween } from '../../engine'
import { DisplayUtils } from '../../ui/display/DisplayUtils'
import { BaseWinComp } from '../../ui/views/BaseWinComp'

const BURST = 51001039
const BURST_AFTER = 0.5
/** how far beside the screen portrait and name begin */
const ASIDE = 720

/** A boss introduces itself: portrait and name slide in, and it is over by itself. */
export class BossIntroWin extends BaseWinComp<number> {
  private onDone: Handler | null = null

  setInfo(cid: number, callback?: (() => void) | null, owner?: unknown): this {
    this.setViewData(cid)
    this.onDone = callback ? Handler.create(owner, callback, null, true) : null
    return this
  }

  override initView(): void {
    this.updateImg('imgName', `picture@boss/${this._vdata}_n`)
    this.updateImg('imgBoss', `picture@boss/${this._vdata}`)
    this.slide('imgBoss', -ASIDE)
    this.slide('imgName', ASIDE)
    this.scheduleOnce(() => DisplayUtils.addSkeleton(BURST, this.node, { isAutoPlay: true, loop: false }), BURST_AFTER)
    // The slides take 0.35 + 1.3 + 0.3 = 1.95 s, so this has to stay above that sum or they are
    // cut off.
    this.scheduleOnce(() => this.finish(), 2.2)
  }

  private slide(name: string, from: number): void {
    const node = this.get(name)
    if (node) {
      const { x } = node
      // The place in the layout is where the piece rests. A portrait at x 100 starts at -620,
      // stops at 100 and leaves towards 820.
      node.x = x + from
      tween(node)
        .to(0.35, { x }, { easing: 'cubicOut' })
        .delay(1.3)
        .to(0.3, { x: x - from, opacity: 0 }, { easing: 'cubicIn' })
        .start()
    }
  }

  private finish(): void {
    this.onDone?.run()
    this.close()
  }
}
