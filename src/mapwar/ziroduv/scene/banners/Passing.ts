import { stopTweens, tween } from '../../../../engine'
import { BaseViewComp } from '../../../../ui'

const GROW = 0.15

/** Base of banners that appear in the middle of the war, and disappear by themselves. */
export abstract class Passing extends BaseViewComp {
  /** seconds of the scene's clock until the banner disappears */
  protected time = 0

  /** Lets the banner grow to its full size. */
  protected growIn(seconds = GROW) {
    const { node } = this
    node.active = true
    stopTweens(node)
    node.setScale(0.5, 0.5)
    node.opacity = 255
    return tween(node).to(seconds, { scale: 1 })
  }

  protected fadeOut(seconds = GROW): void {
    const { node } = this
    stopTweens(node)
    tween(node)
      .to(seconds, { opacity: 0 })
      .call(() => {
        node.active = false
      })
      .start()
  }

  SecondUpdate(_seconds?: number): void {
    if (this.time > 0) {
      this.time--
      if (this.time === 0) {
        this.fadeOut()
      }
    }
  }
}
