/*
 * Shows an image on a node of its own, animates it, then reports the end and destroys itself. Data
 * and view may come in either order: `initShow` and `updateData` both call `show`, which plays
 * only when the box and an address exist. Subclasses replace `play` and have to end it with
 * `finish`, which sets the caller's flag, runs the handler and removes the node.
 */
import type { Handler } from '../../app/Handler'
import type { Keyframe } from '../../battle/tables'
import { Node, register, Sprite, type Tween, tween } from '../../engine'
import { BaseViewComp } from '../../ui/views/BaseViewComp'

/**
 * Shared by reference with the caller, who sees `value` turn true when the flutter has finished.
 */
export interface Flag {
  value: boolean
}

/** Picture that appears, is read, and goes. */
export class ImageFlutter extends BaseViewComp {
  protected box: Node | null = null
  protected imageUrls: readonly string[] = []
  protected timeScale = 1
  protected done: Flag | null = null
  protected hander: Handler | null = null
  protected idx = 0

  override initShow(): void {
    this.box = this.makeBox()
    this.show()
  }

  protected makeBox(): Node {
    const box = this.node.addChild(new Node('SkillNode'))
    box.addComponent(Sprite)
    box.active = false
    return box
  }

  /** Shows at once, or as soon as the flutter is there. */
  updateData(
    urls: readonly string[],
    done: Flag | null = null,
    timeScale = 1,
    idx = 0,
    handler: Handler | null = null,
  ): void {
    this.imageUrls = urls
    this.done = done
    this.timeScale = timeScale
    this.idx = idx
    this.hander = handler
    this.show()
  }

  protected show(): void {
    const [url] = this.imageUrls
    if (this.box && url) {
      this.updateImg(this.box, url)
      this.play(this.box)
    }
  }

  protected play(box: Node): void {
    box.active = true
    // At a time scale of 2 the picture stands for 0.25 s and fades within 0.4 s.
    tween(box)
      .delay(0.5 / this.timeScale)
      .to(0.8 / this.timeScale, { opacity: 0 })
      .call(() => this.finish())
      .start()
  }

  /** `seconds` for each thousand milliseconds of the keyframes. */
  protected follow(box: Node, keys: readonly Keyframe[], seconds = 1): Tween<Node> {
    box.active = true
    box.opacity = 0
    const way = tween(box)
    for (const [ms, x, y, opacity, scale] of keys) {
      // The time is the length of this step, not a point on a time line: keyframes of 200 and 300
      // ms end after 0.5 s.
      way.to((ms * seconds) / 1000, { x, y, opacity, scale })
    }
    return way
  }

  protected finish(): void {
    if (this.done) {
      this.done.value = true
      this.done = null
    }
    // Has to run before `removeSelf`, which recovers the handler and drops it.
    this.hander?.run()
    this.removeSelf()
  }

  /**
   * Called directly, it ends the flutter early: the handler is recovered without being run, and
   * the flag isn't set.
   */
  removeSelf(): void {
    this.hander?.recover()
    this.hander = null
    this.node.destroy()
  }
}

register('ImageFlutter', ImageFlutter)
