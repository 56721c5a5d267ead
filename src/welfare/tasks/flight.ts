import { type Node, stopTweens, tween, type Vec2 } from '../../engine'

const PIXELS_A_SECOND = 600
const LONGEST = 0.65

/** Lets an icon fly from one place of the screen to another, where it disappears. */
export function flyTo(icon: Node, from: Vec2, goal: Vec2, land: () => void): void {
  const { x = 0, y = 0 } = icon.parent?.worldPosition ?? {}
  stopTweens(icon)
  icon.active = true
  icon.setScale(1)
  icon.opacity = 255
  icon.position = { x: from.x - x, y: from.y - y }
  tween(icon)
    .to(Math.min(Math.hypot(goal.x - from.x, goal.y - from.y) / PIXELS_A_SECOND, LONGEST), {
      position: { x: goal.x - x, y: goal.y - y },
      scale: 0,
    })
    .call(() => {
      icon.active = false
      land()
    })
    .start()
}

/** Enlarges a node for a moment. */
export function pulse(node: Node): void {
  tween(node).to(0.25, { scale: 1.3 }, { easing: 'quadOut' }).to(0.25, { scale: 1 }, { easing: 'quadOut' }).start()
}
