/*
 * Shows a change of combat power: the node fades in, its digits roll from the old value to the new
 * one, then it fades out and leaves its parent. Data may come before or after the view is shown,
 * since `setData` and `initShow` both lead to the same play, and new data starts it over.
 */
import { big } from '../../app/utils/big'
import { zq } from '../../app/zq'
import { register, stopTweens, tween } from '../../engine'
import { BaseViewComp, ScrollNum, SkeletonComponet } from '../../ui'
import { withSign } from './CombatUpToast'

const EFFECT = 50000008
const DIGIT_WIDTH = 25
const ROLL_MS = 400

/** A rise of combat power, with a strip of rolling digits. */
export class CombatUp extends BaseViewComp {
  private values: { begin: string; end: string } | null = null

  override initShow(): void {
    this.playRise()
  }

  setData(begin: string | number, end: string | number): void {
    this.values = { begin: big(begin).toFixed(0), end: big(end).toFixed(0) }
    if (this.isShow) {
      this.playRise()
    }
  }

  private playRise(): void {
    if (!this.values) {
      return
    }
    const { begin, end } = this.values
    zq.sound.playEffect('ui_currency_powerup')
    this.setShown('labTitle', true)
    this.setShown('Node', false)
    this.updateLabel('labAdd', withSign(big(end).minus(begin)))
    // The longer number sets the width: from 998 to 1002 it is 4 digits, so 100.
    this.get('ScrollNum', { width: DIGIT_WIDTH * Math.max(begin.length, end.length) })
    this.fade(() => this.get('ScrollNum', ScrollNum)?.setData(begin, end, ROLL_MS))
    this.get('effNode')?.getComponent(SkeletonComponet)?.dispose()
    zq.display.addSkeleton(EFFECT, this.get('effNode'), { isAutoPlay: true, loop: false, actName: 'effect' })
  }

  private fade(whenSeen: () => void): void {
    // A fade left from an earlier rise would otherwise take the node off its parent during this
    // one.
    stopTweens(this.node)
    this.node.opacity = 0
    tween(this.node)
      .to(0.16, { opacity: 255 })
      .call(() => {
        this.setShown('Node', true)
        // The roll starts only once the node is seen; its 400 ms fit into the delay of 0.8 s that
        // follows.
        whenSeen()
      })
      .delay(0.8)
      .to(0.3, { opacity: 0 })
      .call(() => {
        this.get('effNode')?.getComponent(SkeletonComponet)?.dispose()
        this.removeNodeFromParent(false)
      })
      .start()
  }
}

register('CombatUp', CombatUp)
