import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseViewComp } from '../../../ui'
import type { Line } from './lines'

const HEIGHT = { current: 186, past: 168 }

export interface ShownLine {
  readonly line: Line
  readonly isCurrent: boolean
  /** seconds in which the line can't be tapped away */
  readonly shield: number
}

/** A line of a conversation, with the time after which it disappears by itself. */
export class GuideChatItem extends BaseViewComp<ShownLine> {
  private left = 0

  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.tick)
  }

  setData(shown: ShownLine): void {
    this.setViewData(shown)
    const { line, isCurrent, shield } = shown
    this.node.height = isCurrent ? HEIGHT.current : HEIGHT.past
    this.updateLabel('labName', line.name)
    this.setShown('imgArrow', isCurrent)
    this.setShown('imgShade', !isCurrent)
    this.left = zq.guide.getChatTime().time + shield
    this.speak(line.text, isCurrent)
    this.countDown()
  }

  protected speak(text: string, _isCurrent: boolean): void {
    this.updateRichText('labWords', text)
  }

  private tick(): void {
    this.left--
    this.countDown()
  }

  private countDown(): void {
    const { str, time } = zq.guide.getChatTime()
    const isShielded = this.left > time
    const left = Math.ceil(isShielded ? this.left - time : this.left)
    const words = isShielded ? zq.guide.getChatTime(1).str : str
    const isShown = this._vdata?.isCurrent && left > 0
    this.updateLabel('labTime', isShown ? words.replace('{0}', String(left)) : '')
  }
}

register('GuideChatItem', GuideChatItem)
