/*
 * Shows a short banner that removes itself: the effect plays its entrance and then loops, while
 * the node waits and fades. dataView gets the level before and after the change and decides
 * whether showIncome also compares the income of two neighbouring levels. The whole banner lasts
 * 1.6 seconds plus half a second of fading.
 */
import { Handler } from '../../app/Handler'
import { MINUTE } from '../../app/spans'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register, tween } from '../../engine'
import { BaseViewComp, SkeletonComponet } from '../../ui'
import { ExploreModel } from '../ExploreModel'
import { isOpen } from '../explore/openViews'

const EFFECT = 51001041
const SHOWN_SECONDS = 1.6

/** Announces a new stage, and the new income if it has changed. */
export class ExploreAwardTips extends BaseViewComp<{ pre: number; cur: number }> {
  override dataView(): void {
    const { pre, cur } = this._vdata
    const place = this.get('effNode')
    const goOn = () => place?.getComponent(SkeletonComponet)?.play('idle', true)
    zq.display.addSkeleton(EFFECT, place, {
      actName: 'appear',
      isAutoPlay: true,
      playCompeletCall: Handler.create(this, goOn, null, true),
    })
    const { gain_level } = ExploreModel.ins
    // The change has to cross gain_level: with gain_level 20, a step from 19 to 20 counts, and one
    // from 20 to 21 does not.
    this.showIncome(cur >= gain_level && pre < gain_level && isOpen('ExploreAwardWin'))
    tween(this.node)
      .delay(SHOWN_SECONDS)
      .to(0.5, { opacity: 0 })
      .call((node) => node.destroy())
      .start()
  }

  private showIncome(isBetter: boolean): void {
    const block = this.setShown('awardNode', isBetter)
    if (!block || !isBetter) {
      return
    }
    const model = ExploreModel.ins
    const perMinute = (level: number) => {
      // An income without entries gives undefined here, which hides the old value below instead of
      // showing a zero.
      const [first] = model.getLingqiEfficiency(level)
      return first && MathUtls.toOneSimple(MINUTE * first[1])
    }
    const before = perMinute(model.gain_level - 1)
    this.updateLabel('labTitle', this.localized('explore.exp_upt', [model.getGkName()]))
    this.setShown('labOld', before !== undefined)
    this.updateLabel('labOld', this.localized('explore.lingqi', [before ?? 0]))
    this.updateLabel('labNew', this.localized('explore.eff_min', [perMinute(model.gain_level) ?? 0]))
    block.opacity = 0
    tween(block).delay(0.2).to(0.2, { opacity: 255 }).start()
  }
}

register('ExploreAwardTips', ExploreAwardTips)
