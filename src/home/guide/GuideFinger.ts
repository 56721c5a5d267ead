import { GuideType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { HoleCover, type Rect, register, stopTweens, TouchEventName, tween } from '../../engine'
import { BaseViewComp } from '../../ui'
import { BattleHint } from './BattleHint'
import type { TargetForm } from './events'
import { isCovered } from './isCovered'
import type { GuideStepRow } from './tables'
import { turnFinger } from './turnFinger'

const RING = 51000203
const DARK = '#00000064'
const CLEAR = '#00000000'
/** the hole is a little smaller than the control */
const MARGIN = -5
/** the same radius as the frame around the hole */
const RADIUS = 22
/** side of the hole for controls without a useful size of their own */
const HOLE = 150
/** distance of the hole's lower edge from the place in the dialogue's row, and of the hand below the hole */
const FINGER_ABOVE = 150
const HAND = 92
const BANNER = 'GuideNewOpenWin'

interface Pointing {
  readonly form: TargetForm
  readonly step: GuideStepRow
}

/** Points at a control; only this control can be tapped. */
export class GuideFinger extends BaseViewComp {
  private at: Pointing | null = null
  private isOn = false
  /** distance of the finger from its control */
  private readonly way = { x: 0, y: 0 }
  private hint: BattleHint | null = null

  override initEvents(): void {
    this.hint = new BattleHint(this, () => this.onBattleTapped())
    this.get('cover')?.on(TouchEventName.Start, this.onMissed, this)
  }

  override initShow(): void {
    zq.display.addSkeleton(GameUtils.getGuideEff(), this.get('finger'), { isAutoPlay: true, loop: true })
  }

  point(form: TargetForm): void {
    const step = zq.guide.getGuideCfg(zq.guide.currGuideId)
    const { at: last } = this
    this.at = step && { form, step }
    this.isOn = step !== null
    if (step && step !== last?.step) {
      this.hint?.reset()
      this.glideFrom(last)
    }
  }

  hide(): void {
    this.isOn = false
    this.setShown('all', false)
  }

  // ---------------------------------------------------------------- position

  /** Follows the control, which may move, disappear, return, or be covered by a new window. */
  override lateUpdate(): void {
    const target = this.at?.form.uiForm
    const isSeen = this.isOn && target?.isValid === true && target.activeInHierarchy && !isCovered(target)
    this.setShown('all', isSeen)
    if (isSeen) {
      this.layOut(this.at as Pointing)
    }
  }

  private layOut({ form, step }: Pointing): void {
    const { x, y } = centreOf(form)
    const box = form.hollType === 1 ? around(x, y) : form.uiForm.worldBox()
    this.get('cover', HoleCover, { hole: box, margin: MARGIN, radius: RADIUS, colour: step.dark ? DARK : CLEAR })
    this.get('ring')?.setWorldPosition(x, y)
    const frame = this.get('frame', Boolean(step.dark))
    frame?.setSize(box.width, box.height)
    frame?.setWorldPosition(x, y)
    if (step.type === GuideType.fight) {
      this.placeByWords(step.id)
    } else {
      this.setShown('finger', true)?.setWorldPosition(x + this.way.x, y + this.way.y)
      turnFinger(this.get('finger'))
    }
  }

  /** The idle battle has no control to point at: the dialogue's row has the place. */
  private placeByWords(step: number): void {
    const place = zq.guide.getDiaCfg(step)?.position
    const finger = this.setShown('finger', place !== undefined && !this.hint?.isTired)
    if (place) {
      finger?.setPosition(place[0], place[1] + FINGER_ABOVE + HAND - this.node.height / 2)
    }
  }

  /** Moves the finger from the last control to the next one, unless a banner has already led there. */
  private glideFrom(last: Pointing | null): void {
    const before = zq.guide.getGuideCfg(zq.guide.lastGuideId)
    const hasBanner = before?.follow_id === this.at?.step.id && before?.open_window?.startsWith(BANNER)
    stopTweens(this.way)
    Object.assign(this.way, { x: 0, y: 0 })
    if (last?.form.uiForm.isValid && this.at && !hasBanner) {
      const [from, to] = [centreOf(last.form), centreOf(this.at.form)]
      Object.assign(this.way, { x: from.x - to.x, y: from.y - to.y })
      tween(this.way).delay(0.05).to(0.25, { x: 0, y: 0 }).start()
    }
  }

  override onDispose(): void {
    stopTweens(this.way)
  }

  // ---------------------------------------------------------------- taps

  private onMissed(): void {
    if (this.at?.step.type !== GuideType.fight) {
      zq.display.addSkeleton(RING, this.get('ring'), { isAutoPlay: true, isAutoRemove: true, actName: 'effect' })
    }
  }

  private onBattleTapped(): void {
    if (this.isOn && this.at?.step.open_window === 'clickCloseGuide') {
      zq.guide.triggerNext()
    }
  }
}

function centreOf({ uiForm }: TargetForm): { x: number; y: number } {
  const { x, y, width, height } = uiForm.worldBox()
  return { x: x + width / 2, y: y + height / 2 }
}

const around = (x: number, y: number): Rect => ({ x: x - HOLE / 2, y: y - HOLE / 2, width: HOLE, height: HOLE })

register('GuideFinger', GuideFinger)
