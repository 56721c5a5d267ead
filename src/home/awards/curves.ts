import type { Vec2 } from '../../engine'

/** A point of the quadratic curve from `from` to `to`, which bends towards `bend`. */
export function curvePoint(from: Vec2, bend: Vec2, to: Vec2, part: number): Vec2 {
  const rest = 1 - part
  const at = (axis: 'x' | 'y') => rest * rest * from[axis] + 2 * rest * part * bend[axis] + part * part * to[axis]
  return { x: at('x'), y: at('y') }
}
