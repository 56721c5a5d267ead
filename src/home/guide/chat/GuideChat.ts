import { zq } from '../../../app/zq'
import { type Node, register, stopTweens, tween } from '../../../engine'
import { BaseViewComp } from '../../../ui'
import { GuideChatItem } from './GuideChatItem'
import { type Line, linesOf } from './lines'
import { clearSpeakers, showSpeakers } from './speakers'

/** distance between two lines, and the depth to which a new line falls at first */
const STEP = 178
const TOO_DEEP = 40
const LEAST_SHIELD = 1.3

/** A conversation in which each line pushes the one before it down. It continues by taps, or by itself. */
export class GuideChat extends BaseViewComp {
  private lines: readonly Line[] = []
  private at = 0
  private isShielded = false

  override initEvents(): void {
    this.setOnClickButton('area', this.onTap)?.clearBtnAnim()
  }

  /** seconds during which the first line can't be tapped away */
  protected get shield(): number {
    return zq.guide.getChatTime(1).time || LEAST_SHIELD
  }

  /** Shows the dialogue of the running step. */
  setData(): void {
    const id = zq.guide.currGuideId ?? 0
    this.hide()
    this.lines = linesOf(id, zq.guide.getDiaCfg(id))
    if (this.lines.length === 0) {
      zq.guide.triggerNext()
      return
    }
    dim(this, zq.guide.getGuideCfg(id)?.dark)
    this.at = 0
    this.isShielded = this.shield > 0
    this.showLine()
    this.scheduleOnce(this.beginClock, this.shield)
  }

  hide(): void {
    this.end()
    this.updateSimpleList('content', [], this.drawCell)
    clearSpeakers(this)
  }

  private end(): void {
    this.unschedule(this.beginClock)
    this.unschedule(this.next)
    zq.sound.stopEffect()
    this.lines = []
  }

  override onDispose(): void {
    this.end()
  }

  // ---------------------------------------------------------------- from line to line

  private readonly beginClock = (): void => {
    if (this.isShielded) {
      this.isShielded = false
      zq.gms.dispatchEvent('GuideChatShieldChange')
    }
    this.unschedule(this.next)
    this.scheduleOnce(this.next, zq.guide.getChatTime().time)
  }

  private onTap(): void {
    if (!this.isShielded && this.lines.length > 0 && !this.hurry()) {
      this.next()
    }
  }

  /** True when the tap only completes a line that is still appearing. */
  protected hurry(): boolean {
    return false
  }

  private readonly next = (): void => {
    zq.sound.stopEffect()
    if (this.at === this.lines.length - 1) {
      zq.guide.triggerNext()
      return
    }
    this.at++
    this.showLine()
    this.beginClock()
  }

  private showLine(): void {
    const line = this.lines[this.at] as Line
    this.updateSimpleList('content', this.lines, this.drawCell)
    this.dropIn()
    showSpeakers(this, line, this.lines[this.at - 1])
    zq.sound.playEffect(line.voice)
  }

  private drawCell({ node, index, data }: { node: Node; index: number; data: Line }): void {
    // the next lines wait above the edge
    node.setPosition(0, STEP * index)
    const isCurrent = index === this.at
    node.getComponent(GuideChatItem)?.setData({ line: data, isCurrent, shield: index === 0 ? this.shield : 0 })
  }

  protected get currentCell(): GuideChatItem | null {
    return this.get('content')?.children[this.at]?.getComponent(GuideChatItem) ?? null
  }

  private dropIn(): void {
    const content = this.get('content')
    if (!content) {
      return
    }
    const y = -STEP * this.at
    stopTweens(content)
    if (this.at === 0) {
      content.setPosition(0, y)
    } else {
      tween(content)
        .to(0.1, { y: y - TOO_DEEP })
        .to(0.05, { y })
        .start()
    }
  }
}

/** 1 is wholly black. */
export function dim(view: BaseViewComp, dark = 0): void {
  const layer = view.get('dark')
  if (layer) {
    layer.opacity = Math.ceil(dark * 255)
  }
}

register('GuideChat', GuideChat)
