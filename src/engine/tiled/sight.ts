/*
 * Turns a node's placement on the screen around, so that a caller learns which rectangle of the
 * node's own coordinates the view shows.
 */
import type { Rect } from '../math'
import type { Placement } from '../render'
import { view } from '../view'

/** The part of a node's own space that is on the screen. */
export function inSight({ a, b, c, d, tx, ty }: Placement): Rect {
  const whole = a * d - b * c
  // Scaled to nothing, the placement can't be inverted, and dividing would give no usable numbers.
  if (whole === 0) {
    return { x: 0, y: 0, width: 0, height: 0 }
  }
  const [x, y] = [(c * ty - d * tx) / whole, (b * tx - a * ty) / whole]
  const right = [(d * view.width) / whole, (-b * view.width) / whole] as const
  const up = [(-c * view.height) / whole, (a * view.height) / whole] as const
  // The box encloses the view even if turned or mirrored: a = -1, d = 1, no offset and a width of
  // 720 give x = -720.
  return {
    x: x + Math.min(0, right[0]) + Math.min(0, up[0]),
    y: y + Math.min(0, right[1]) + Math.min(0, up[1]),
    width: Math.abs(right[0]) + Math.abs(up[0]),
    height: Math.abs(right[1]) + Math.abs(up[1]),
  }
}
