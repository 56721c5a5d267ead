import { Handler } from '../../../app/Handler'
import { zq } from '../../../app/zq'
import { presentation, stages } from '../../../battle/stage'
import { register, tween } from '../../../engine'
import { BaseViewComp } from '../../../ui'
import { endHeldFights } from '../endHeldFights'

const EGG = 61002500
const FIRE = 51000342
/** distance of the egg's middle, which is its node, from the ground */
const FOOT = -80
const OUTSIDE = 150
const PLACE = 190
const ENTER_SECONDS = 1.3
const FLY_SECONDS = 0.4
/** the hatchery's place on the home page */
const HATCHERY = 'ExploreActBtn.btn_2336'
const Step = { tap: 92000022, after: 92000024 } as const

/** Lets an egg roll onto the road of the idle battle; a tap sends its fire to the hatchery. */
export class GuideChatEgg extends BaseViewComp {
  override initEvents(): void {
    this.setOnClickButton('nodeEgg', this.onTap)
  }

  override initShow(): void {
    zq.display.addSkeleton(EGG, this.get('effect'), { isAutoPlay: true, loop: true, y: FOOT })
    this.registerGuide('GuideChatEgg.nodeEgg', 'nodeEgg')
    const egg = this.get('nodeEgg')
    egg?.setPosition(this.node.width / 2 + OUTSIDE, this.ground)
    egg &&
      tween(egg)
        .to(ENTER_SECONDS, { x: PLACE })
        .call(() => zq.guide.triggerGuide(Step.tap))
        .start()
  }

  /** the height at which the own side stands */
  private get ground(): number {
    const area = stages.idle?.node.parent
    if (!area) {
      return 0
    }
    const { x, y } = area.toWorld(...presentation.positions.getIdxsMiddle(true))
    return this.node.toLocal(x, y).y
  }

  private onTap(): void {
    const egg = this.setShown('nodeEgg', false)
    const fire = this.get('fire')
    if (egg && fire) {
      fire.setPosition(egg.x, egg.y)
      const frameEventCall = Handler.create(this, this.flyHome, null, true)
      zq.display.addSkeleton(FIRE, fire, { isAutoPlay: true, actName: 'effect', frameEventCall })
    }
  }

  private flyHome(): void {
    const fire = this.get('fire')
    const target = zq.guide.findControl(HATCHERY)?.worldBox()
    if (!fire || !target) {
      this.end()
      return
    }
    const { x, y } = this.node.toLocal(target.x + target.width / 2, target.y + target.height / 2)
    tween(fire)
      .to(FLY_SECONDS, { x, y })
      .call(() => this.end())
      .start()
  }

  private end(): void {
    this.leave()
    zq.guide.triggerGuide(Step.after)
  }

  leave(): void {
    this.node.destroy()
    endHeldFights()
  }
}

register('GuideChatEgg', GuideChatEgg)
