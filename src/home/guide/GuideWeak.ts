import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { game, type Node, register } from '../../engine'
import { BaseViewComp } from '../../ui'
import { ATTACK } from './rules'
import { comesFromAbove, HAND, turnFinger } from './turnFinger'

/** picture number of the first line -> box for the text */
const BOXES = { 999: 'box', 888: 'bubble' } as const

const EDGE = 12

function holds(frame: Node, x: number, y: number): boolean {
  const box = frame.worldBox()
  return x >= box.x && x <= box.x + box.width && y >= box.y && y <= box.y + box.height
}

/** A finger at a control, with an optional text. It blocks no touches. */
export class GuideWeak extends BaseViewComp {
  private id = 0
  /** a text without a place of its own stands beside the hand */
  private beside: Node | null = null
  private control: Node | null = null
  /** the mask that hides the control when the player scrolls it away */
  private frame: Node | null = null

  pointAt(control: Node, frame: Node | null): this {
    this.control = control
    this.frame = frame
    this.follow()
    return this
  }

  /** In a list the hint hangs above the list, which would cut it off. */
  private follow(): void {
    const { control, frame } = this
    if (control?.isValid) {
      const { x, y, width, height } = control.worldBox()
      const [middle, level] = [x + width / 2, y + height / 2]
      this.node.setWorldPosition(middle, level)
      const isSeen = control.activeInHierarchy && (!frame || holds(frame, middle, level))
      this.node.opacity = isSeen ? 255 : 0
    }
  }

  setData({ id }: { id: number }): this {
    this.id = id
    if (this.isShow) {
      this.speak()
    }
    return this
  }

  override initEvents(): void {
    this.addEvent('ClickFightGJ', () => {
      if (zq.guide.isEqualCurGuide(ATTACK)) {
        zq.guide.clearGuide()
      }
    })
  }

  override initShow(): void {
    zq.display.addSkeleton(GameUtils.getGuideEff(), this.get('finger'), { isAutoPlay: true, loop: true })
    this.speak()
  }

  override lateUpdate(): void {
    this.follow()
    turnFinger(this.get('finger'))
    if (this.beside) {
      this.placeBeside(this.beside)
    }
  }

  private placeBeside({ width, height }: Node): void {
    const { x, y } = this.node.worldPosition
    const aside = EDGE + width / 2
    const away = HAND + height / 2
    const within = Math.min(Math.max(x, aside), game.view.width - aside)
    this.beside?.setWorldPosition(within, comesFromAbove(y - height) ? y + away : y - away)
  }

  private speak(): void {
    const words = zq.guide.getDiaCfg(this.id)
    this.beside = null
    const kind = words?.guide_image?.[0]?.[0]
    for (const [image, name] of Object.entries(BOXES)) {
      const box = this.get(name, Number(image) === kind)
      if (box && words && Number(image) === kind) {
        this.updateRichText(`${name}Words`, words.guide_dialogue[0])
        if (words.position) {
          box.setPosition(...words.position)
        } else {
          this.beside = box
        }
      }
    }
  }
}

register('GuideWeak', GuideWeak)
