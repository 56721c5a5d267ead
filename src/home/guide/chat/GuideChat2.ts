import { GuideType } from '../../../app/items/GameEnum'
import { zq } from '../../../app/zq'
import { type Node, RichText, register } from '../../../engine'
import { BaseViewComp } from '../../../ui'
import { BattleHint } from '../BattleHint'
import { isStepAside } from '../isCovered'
import { comesFromAbove, HAND } from '../turnFinger'
import { dim } from './GuideChat'
import { linesOf, portraitOf } from './lines'

/** the speaker's portrait is taller than the box */
const PORTRAIT = 240
const GAP = 16
/** a single line is not as high */
const TWO_LINES = 50

/** The control at which the finger points; in the idle battle the finger points at a place. */
function pointedAt(): Node | null {
  const { guide } = zq
  const { curTargetForm: target } = guide
  const { type } = guide.getGuideCfg(guide.currGuideId) ?? {}
  return type === GuideType.finger && target?.isValid ? target : null
}

/** The part of the screen's height that a control takes, together with the hand beside it. */
function spaceOf(control: Node): [from: number, to: number] {
  const { y, height } = control.worldBox()
  const middle = y + height / 2
  const [below, above] = comesFromAbove(middle) ? [0, HAND] : [HAND, 0]
  return [Math.min(y, middle - below) - GAP, Math.max(y + height, middle + above) + GAP]
}

/** A line of a helper, shown beside the control that the step points at. */
export class GuideChat2 extends BaseViewComp {
  private step = 0
  /** height of the box above the lower edge; undefined: the middle of the screen */
  private bottom: number | undefined
  private hint: BattleHint | null = null
  private face = ''

  override initEvents(): void {
    this.hint = new BattleHint(this)
    this.setOnClickButton('area', this.onTap)?.clearBtnAnim()
  }

  setData(): void {
    const { guide } = zq
    this.step = guide.currGuideId ?? 0
    const { type, dark } = guide.getGuideCfg(this.step) ?? {}
    const words = guide.getDiaCfg(this.step)
    const [line] = linesOf(this.step, words)
    if (!line) {
      if (type === GuideType.chat1) {
        guide.triggerNext()
      }
      return
    }
    this.hint?.reset()
    dim(this, dark)
    this.setShown('area', type === GuideType.chat1)
    this.showFace(portraitOf(line.portraits[0]))
    this.updateRichText('labWords', line.text)
    this.bottom = words?.position?.[1]
    zq.sound.playEffect(line.voice)
  }

  /** Removes the last portrait at once, because the next one may take a moment to load. */
  private showFace(face: string): void {
    if (face !== this.face) {
      this.updateImg('imgNpc', null)
    }
    this.face = face
    this.updateImg('imgNpc', face)
  }

  override lateUpdate(): void {
    const isAside = isStepAside()
    this.setShown('dark', !isAside)
    const box = this.setShown('box', !isAside && !this.hint?.isTired)
    box?.setPosition(0, this.place - this.node.height / 2 + box.height / 2)
    const words = this.get('labWords', RichText)
    if (words) {
      words.align = words.node.height > TWO_LINES ? 'left' : 'centre'
    }
  }

  /** Height above the lower edge: the one in the dialogue's row, unless the box would cover the control. */
  private get place(): number {
    const { bottom = this.node.height / 2 } = this
    const target = pointedAt()
    if (!target) {
      return bottom
    }
    const [from, to] = spaceOf(target)
    const isFree = this.bottom !== undefined && (bottom >= to || bottom + PORTRAIT <= from)
    // the buttons that skip the step stand above a high control
    const isHigh = from > this.node.height / 2
    return isFree ? bottom : isHigh ? from - PORTRAIT : to
  }

  hide(): void {
    zq.sound.stopEffect()
  }

  private onTap(): void {
    zq.guide.triggerNext()
    zq.gms.dispatchEvent('ClickCloseGuide', { guideId: this.step })
  }
}

register('GuideChat2', GuideChat2)
