import type { Vec2 } from '../../../engine'

/** An area where nobody can walk; its position is its middle. */
export interface Wall extends Vec2 {
  readonly width: number
  readonly height: number
}

const holds = ({ x, y, width, height }: Wall, at: Vec2): boolean =>
  Math.abs(at.x - x) <= width / 2 && Math.abs(at.y - y) <= height / 2

const PARTS = 16

/** Whether the straight way between two places is free. */
export const isClear = (walls: readonly Wall[], from: Vec2, to: Vec2): boolean =>
  Array.from({ length: PARTS }, (_, at) => (at + 1) / PARTS).every((way) => {
    const spot = { x: from.x + way * (to.x - from.x), y: from.y + way * (to.y - from.y) }
    return !walls.some((wall) => holds(wall, spot))
  })

/** The end of a step: a visitor who runs into a wall goes on along the wall if possible. */
export function slide(walls: readonly Wall[], from: Vec2, to: Vec2): Vec2 {
  return walls.reduce((at, wall) => {
    const ways = [at, { x: from.x, y: at.y }, { x: at.x, y: from.y }]
    return ways.find((way) => !holds(wall, way)) ?? from
  }, to)
}
