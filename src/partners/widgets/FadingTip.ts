import { type Node, stopTweens, tween } from '../../engine'

const OPAQUE = 255
const SHOWN_SECONDS = 2
const FADING_SECONDS = 0.6

/** Words beside an icon, which go by themselves; one at a time. */
export class FadingTip {
  private box: Node | null = null

  show(box: Node | null): void {
    this.hide()
    this.box = box
    if (box) {
      box.active = true
      box.opacity = OPAQUE
      tween(box)
        .delay(SHOWN_SECONDS)
        .to(FADING_SECONDS, { opacity: 0 })
        .call(() => this.hide())
        .start()
    }
  }

  hide(): void {
    const { box } = this
    this.box = null
    if (box?.isValid) {
      stopTweens(box)
      box.opacity = 0
      box.active = false
    }
  }

  get isShown(): boolean {
    return this.box !== null
  }
}
