import { replaceText } from '../../app/items/texts'
import { zq } from '../../app/zq'
import { type Node, register, Sprite, stopTweens, tween } from '../../engine'
import { BaseViewComp } from '../views/BaseViewComp'

const BLINK_SECONDS = 0.6
const ACTIVE_EFFECT = 51005208
const ACTIVE_EFFECT_X = -12

/** A row of star slots. More stars than slots begin again in the colour of the next tier. */
export class ComStars extends BaseViewComp {
  static override readonly saved: readonly string[] = ['_starImg', '_hideMore', '_showEmpty']
  /** image name; {0} is the tier */
  _starImg = 'common1#star_ys{0}'
  _hideMore = false
  _showEmpty = false
  private count = 0
  private blinking: number | null = null
  private emptyImage = ''
  /** the picture of each slot */
  private readonly images: string[] = []

  override initShow(): void {
    this.updateStars()
    if (this.blinking !== null) {
      this.blink(this.blinking)
    }
  }

  private get slots(): readonly Node[] {
    return this.node.children
  }

  setStars(count: number, hideMore?: boolean): this {
    this.count = Number(count) || 0
    this._hideMore = hideMore !== false
    return this.shown()
  }

  changeStyle(pattern: string | null): this {
    this._starImg = pattern ?? this._starImg
    return this.shown()
  }

  setEmptyShow(isShown: boolean): this {
    this._showEmpty = isShown
    return this.shown()
  }

  /** used from the next drawing on @public */
  setEmptyPath(image: string): this {
    this.emptyImage = image
    return this
  }

  private shown(): this {
    if (this.isShow) {
      this.updateStars()
    }
    return this
  }

  updateStars(): void {
    const { slots, count } = this
    const size = slots.length
    if (size === 0) {
      return
    }
    const filled = count === 0 ? 0 : count % size || size
    const star = replaceText(this._starImg, [Math.ceil(count / size)])
    const empty = this.emptyImage || replaceText(this._starImg, [''])
    const rest = this._hideMore ? '' : empty
    slots.forEach((slot, i) => {
      const isFirstOfNone = count === 0 && i === 0
      this.draw1(slot, i, i < filled ? star : isFirstOfNone ? (this._showEmpty ? empty : '') : rest)
    })
    this.stopBlinking()
  }

  private draw1(slot: Node, i: number, image: string): void {
    if (this.images[i] !== image) {
      this.images[i] = image
      // the others close up
      slot.active = image !== ''
      this.updateImg(slot, image)
    }
  }

  // ---------------------------------------------------------------- looks of single slots

  /** @public */
  setStarsGray(isGrey: boolean): this {
    this.slots.forEach((_, i) => {
      this.setStarGrayByIdx(i, isGrey)
    })
    return this
  }

  setStarGrayByIdx(index: number, isGrey: boolean): this {
    const sprite = this.slots[index]?.getComponent(Sprite)
    if (sprite) {
      sprite.grey = isGrey
    }
    return this
  }

  /** @public */
  setStarAniHide(index: number): this {
    return this.startBlinking(index)
  }

  /** @public */
  setStarAniShow(index: number): this {
    return this.startBlinking(index)
  }

  private startBlinking(index: number): this {
    this.stopBlinking()
    this.blinking = index
    this.blink(index)
    return this
  }

  private blink(index: number): void {
    const slot = this.slots[index]
    if (slot !== undefined) {
      stopTweens(slot)
      tween(slot).to(BLINK_SECONDS, { opacity: 0 }).to(BLINK_SECONDS, { opacity: 255 }).repeatForever().start()
    }
  }

  private stopBlinking(): void {
    const slot = this.blinking === null ? undefined : this.slots[this.blinking]
    if (slot !== undefined) {
      stopTweens(slot)
      slot.opacity = 255
    }
    this.blinking = null
  }

  playStarActiveEff(index: number): this {
    const slot = this.slots[index]
    if (slot !== undefined) {
      zq.display.addSkeleton(ACTIVE_EFFECT, slot, { x: ACTIVE_EFFECT_X, isAutoPlay: true, isAutoRemove: true })
    }
    return this
  }
}

register('ComStars', ComStars)
