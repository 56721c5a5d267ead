import type { Handler } from '../../app/Handler'
import { TweenType } from '../../app/registry'
import { zq } from '../../app/zq'
import { type Node, type TweenOptions, type TweenProps, tween, Widget } from '../../engine'

/** a window beside the screen */
const BESIDE = 720
const SLIDE_SECONDS = 0.4

type Animation = (node: Node, done: () => void) => void

function play(
  node: Node,
  seconds: number,
  props: TweenProps<Node>,
  options?: TweenOptions<Node>,
  done?: () => void,
): void {
  const movement = tween(node).to(seconds, props, options)
  ;(done ? movement.call(done) : movement).start()
}

/** Not seen until the window has laid itself out. */
const appear =
  (show: Animation): Animation =>
  (node, done) => {
    node.opacity = 0
    zq.timer.scheduleOnce(() => (node.isValid ? show(node, done) : done()))
  }

const popUp = appear((node, done) => {
  node.setScale(0.7)
  play(node, 0.1, { opacity: 255 })
  play(node, 0.2, { scaleX: 1, scaleY: 1 }, { easing: 'backOut' }, done)
})

const fadeIn = appear((node, done) => play(node, 0.2, { opacity: 255 }, undefined, done))

const slide =
  (from: number, to: number): Animation =>
  (node, done) => {
    const widget = node.getComponent(Widget)
    const options = { easing: 'quintOut' } as const
    if (widget?.centreX !== undefined) {
      widget.centreX = from
      tween(widget as { centreX: number })
        .to(SLIDE_SECONDS, { centreX: to }, options)
        .call(done)
        .start()
    } else {
      node.setPosition(from, 0)
      play(node, SLIDE_SECONDS, { position: { x: to, y: 0 } }, options, done)
    }
  }

const shrinkAway: Animation = (node, done) => {
  if (!node.isValid) {
    done()
    return
  }
  play(node, 0.18, { opacity: 0 })
  play(node, 0.2, { scaleX: 0.6, scaleY: 0.6 }, { easing: 'backIn' }, done)
}

const ANIMATIONS: { readonly [type: number]: Animation | undefined } = {
  [TweenType.Popup]: popUp,
  [TweenType.FadeIn]: fadeIn,
  [TweenType.SlideInLeft]: slide(-BESIDE, 0),
  [TweenType.SlideInRight]: slide(BESIDE, 0),
  [TweenType.SlideOutLeft]: slide(0, -BESIDE),
  [TweenType.SlideOutRight]: slide(0, BESIDE),
  [TweenType.ScaleFadeOut]: shrinkAway,
}

/** Moves a window in or out; types without an animation don't run the handler. */
export function showWindowAnim(node: Node, type: TweenType, handler?: Handler): void {
  ANIMATIONS[type]?.(node, () => handler?.run())
}
