// Calculates the positions of marches on the map.
import type { AstarHexagons } from '../../../app/geometry/AstarHexagons'
import { HexagonsMapUtils } from '../../../app/geometry/HexagonsMapUtils'
import { MathUtls, type Point, type Rectangle } from '../../../app/utils/MathUtls'
import type { TdhwXingJunInfo } from '../state'

export interface Line {
  readonly from: Point
  readonly to: Point
}

/** The line between the anchors of two buildings; undefined when the map lacks one of them. */
export function lineBetween(roads: AstarHexagons, from: number | string, to: number | string): Line | undefined {
  const [start, end] = [from, to].map((id) => {
    const { cx = -1, cy = -1 } = roads.conntBuildInfo[id] ?? {}
    return roads.getRoadNodeByGridPos(cx, cy)
  })
  return start && end && { from: { x: start.px, y: start.py }, to: { x: end.px, y: end.py } }
}

/** `rotation` turns a strip that points to the right so that it leads from the target back to the start. */
export function shapeOf({ from, to }: Line): { pathDis: number; rotation: number } {
  return {
    pathDis: MathUtls.getDistance(from.x, from.y, to.x, to.y),
    rotation: 180 - MathUtls.getAngelByXY(from.x, from.y, to.x, to.y),
  }
}

/** the remaining share of the way, from 0 to 1 */
export const shareLeft = ({ time, allTime }: TdhwXingJunInfo): number => (allTime > 0 ? time / allTime : 0)

/** Whether the remaining part of a march may be visible. */
export function isMarchIn(rect: Rectangle, roads: AstarHexagons, march: TdhwXingJunInfo): boolean {
  const line = lineBetween(roads, march.sBuildId, march.tBuildId)
  if (!line) {
    return false
  }
  const { from, to } = line
  const gone = 1 - shareLeft(march)
  const now = { x: from.x + (to.x - from.x) * gone, y: from.y + (to.y - from.y) * gone }
  return HexagonsMapUtils.isLineIntersectRect(now, to, rect) || HexagonsMapUtils.isLineInRect(now, to, rect)
}
