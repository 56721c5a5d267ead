import { Handler } from '../../app/Handler'
import { zq } from '../../app/zq'
import { register, tween } from '../../engine'
import { BaseViewComp } from '../../ui'
import type { NewOpenData } from './events'

const EFFECT = 51000201
/** seconds after which the text appears if the effect has not loaded; otherwise it appears with the effect's flash */
const LATEST_SECONDS = 0.4
const FLY_SECONDS = 2.5
const END_SECONDS = 3
const NEXT_SECONDS = 0.2

/** Announces a new feature; the feature's icon then flies to its place. */
export class GuideNewOpenWin extends BaseViewComp<NewOpenData> {
  setData(data: NewOpenData): this {
    return this.setViewData(data)
  }

  override initEvents(): void {
    this.addEvent('GuideTrigger', (_, { guideId }) => {
      if (guideId !== this._vdata.currGuideId) {
        zq.guide.removeGuideNewOpen()
      }
    })
  }

  override initShow(): void {
    const { icon, tip } = this._vdata
    this.updateImg('imgIcon', `picture@guide/icon_${icon}`)
    this.updateLabel('labTip', tip)
    const effect = zq.display.addSkeleton(EFFECT, this.get('effect'), {
      actName: 'award',
      isAutoPlay: true,
      frameEventCall: Handler.create(this, this.reveal),
    })
    if (effect) {
      effect.playCompeletCall = Handler.create(this, () => effect.play('idle', true), null, true)
    }
    this.scheduleOnce(this.reveal, LATEST_SECONDS)
    this.scheduleOnce(this.flyHome, FLY_SECONDS)
    this.scheduleOnce(this.end, END_SECONDS)
  }

  private readonly reveal = (): void => void this.setShown('icon', true)

  /** Flies to the control of this step or of the next one. */
  private readonly flyHome = (): void => {
    const { guide } = zq
    const step = guide.getGuideCfg(this._vdata.currGuideId)
    const control = step?.control ?? guide.getGuideCfg(step?.follow_id)?.control
    const target = guide.findControl(control)?.worldBox()
    const [icon, words] = [this.get('icon'), this.get('labTip')]
    if (target && icon?.parent && words) {
      // the text disappears first, because the edge of the screen would cut it off
      tween(words).to(0.15, { opacity: 0 }).start()
      const { x, y } = icon.parent.toLocal(target.x + target.width / 2, target.y + target.height / 2)
      tween(icon).to(0.4, { x, y, scale: 0.6 }).start()
    }
  }

  private readonly end = (): void => {
    const { guide } = zq
    guide.triggerNext()
    guide.removeGuideNewOpen()
    zq.timer.scheduleOnce(() => guide.logic.triggerInGuajiGuide(), NEXT_SECONDS)
  }
}

register('GuideNewOpenWin', GuideNewOpenWin)
