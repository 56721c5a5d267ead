/*
 * Counts a label up from the old combat power to the new one beside the gain, while an effect
 * plays once. The end of the effect, not of the count, starts the fade that takes the node off its
 * parent. Data may arrive before or after the view is shown.
 */
import { Handler } from '../../app/Handler'
import { type Big, big } from '../../app/utils/big'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register, stopTweens, tween } from '../../engine'
import { BaseViewComp, SkeletonComponet } from '../../ui'

const EFFECT = 50000008
const COUNT_SECONDS = 0.2

/** as the digit font writes it */
const short = (power: Big): string => MathUtls.toOneSimple(power.toFixed(0), true)

/**
 * A negative number brings its own minus: 5 gives +5, 0 gives +0, -3 gives -3.
 */
export function withSign(increase: Big): string {
  return increase.lt(0) ? increase.toFixed(0) : `+${increase.toFixed(0)}`
}

/** Tells that combat power has risen, and by how much. The node is used again for the next rise. */
export class CombatUpToast extends BaseViewComp {
  private begin = big(0)
  private end = big(0)
  /** the progress of the running count, 0 to 1 */
  private readonly way = { part: 0 }

  override initShow(): void {
    this.playRise()
  }

  setData(begin: string | number, end: string | number): void {
    this.begin = big(begin)
    this.end = big(end)
    if (this.isShow) {
      this.playRise()
    }
  }

  private get increase(): Big {
    return this.end.minus(this.begin)
  }

  private playRise(): void {
    // Both ends start at 0, so a view shown before its data plays nothing; neither does a fall.
    if (!this.increase.gt(0)) {
      return
    }
    stopTweens(this.node)
    // The fade runs on the node and the count on `way`, so each has to be stopped by itself.
    stopTweens(this.way)
    this.node.opacity = 255
    this.way.part = 0
    this.count()
    this.updateLabel('lab2', `+${short(this.increase)}`)
    const playCompeletCall = Handler.create(this, this.fadeOut, null, true)
    const options = { isAutoPlay: true, loop: false, x: -6, y: -16, playCompeletCall }
    zq.display.addSkeleton(EFFECT, this.node, options)
    tween(this.way)
      .to(COUNT_SECONDS, { part: 1 }, { onUpdate: () => this.count() })
      .start()
    zq.sound.playEffect('ui_currency_powerup')
  }

  private count(): void {
    // From 1000 to 1500, a part of 0.4 shows 1200.
    const now = this.begin.plus(this.increase.times(this.way.part))
    this.updateLabel('lab1', short(now))
  }

  private fadeOut(): void {
    this.updateLabel('lab1', short(this.end))
    tween(this.node)
      .to(1, { opacity: 0 })
      .call(() => {
        this.node.getComponent(SkeletonComponet)?.dispose()
        this.removeNodeFromParent(false)
      })
      .start()
  }

  override onDispose(): void {
    // The count's target is a plain object apart from the node; left running, it would go on
    // writing to a disposed view.
    stopTweens(this.way)
  }
}

register('CombatUpToast', CombatUpToast)
