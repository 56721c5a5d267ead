import { GuideType } from '../../../app/items/GameEnum'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseViewComp } from '../../../ui'
import { BattleHint } from '../BattleHint'
import { isStepAside } from '../isCovered'
import { dim } from './GuideChat'
import { linesOf, portraitOf } from './lines'

/** One line of somebody who helps, beside whatever the step points at. */
export class GuideChat2 extends BaseViewComp {
  private step = 0
  /** of its box, above the lower edge; the middle of the screen when nothing is said about it */
  private bottom: number | undefined
  private hint: BattleHint | null = null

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
    this.get('area', type === GuideType.chat1)
    this.updateImg('imgNpc', portraitOf(line.portraits[0]))
    this.updateRichText('labWords', line.text)
    this.bottom = words?.position?.[1]
    zq.sound.playEffect(line.voice)
  }

  override lateUpdate(): void {
    const isAside = isStepAside()
    this.get('dark', !isAside)
    const box = this.get('box', !isAside && !this.hint?.isTired)
    const { height } = this.node
    box?.setPosition(0, (this.bottom ?? height / 2) - height / 2 + box.height / 2)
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
