import type { Rectangle } from '../../../app/utils/MathUtls'
import { stopTweens, tween, type Vec2 } from '../../../engine'
import { LandLayer } from './LandLayer'
import type { ZiroDuvMapData } from './ZiroDuvMapData'

/** as fast as the panel of a building */
const COVER_SECONDS = 0.15

/** The start of a stretch around a point, kept inside the map except for the margin. */
export function edgeAround(middle: number, length: number, whole: number, margin: number): number {
  if (middle < length / 2 + margin) {
    return margin
  }
  return middle > whole - length / 2 - margin ? whole - length - margin : middle - length / 2
}

/** Keeps the visible part inside the map, and tells the controller about every move. */
export class ZiroDuvMeetCamera extends LandLayer {
  viewSize = { width: 0, height: 0 }
  mapWidth = 0
  mapHeight = 0
  ceilWidth = 0
  ceilHeight = 0
  /** width and height at the map's edges that stay hidden */
  vOffx = 0
  vOffy = 0
  /** the visible part, and one cell around it; `width` and `height` are its right and lower edges */
  realViewRect: Rectangle = { x: 0, y: 0, width: 0, height: 0 }
  private left = 0
  private top = 0
  /** a panel that covers the lower end of the visible part */
  private readonly panel = { height: 0 }

  get pMapX(): number {
    return this.left
  }

  get pMapY(): number {
    return this.top
  }

  get halfVsize(): { width: number; height: number } {
    return { width: this.viewSize.width / 2, height: this.viewSize.height / 2 }
  }

  updateInitData({ viewWidth, viewHeight, mapWidth, mapHeight, ceilWidth, ceilHeight }: ZiroDuvMapData): void {
    this.viewSize = { width: viewWidth, height: viewHeight }
    Object.assign(this, { mapWidth, mapHeight, ceilWidth, ceilHeight })
    this.vOffx = 0.3 * ceilWidth
    this.vOffy = ceilHeight
  }

  lookAt(x: number, y: number): void {
    const { viewSize, mapWidth, mapHeight, ceilWidth, ceilHeight } = this
    this.left = edgeAround(x, viewSize.width, mapWidth, this.vOffx)
    this.top = edgeAround(y, viewSize.height, mapHeight + this.panel.height, this.vOffy)
    this.realViewRect = {
      x: Math.max(0, this.left - ceilWidth),
      y: Math.max(0, this.top - ceilHeight),
      width: Math.min(mapWidth, this.left + viewSize.width + ceilWidth),
      height: Math.min(mapHeight, this.top + viewSize.height + ceilHeight),
    }
    this.ctr.mapPosChanged(this.left / mapWidth, this.top / mapHeight)
  }

  /** y upwards, as the finger counts */
  moveMapView({ x, y }: Vec2): void {
    const { width, height } = this.halfVsize
    this.lookAt(this.left + width + x, this.top + height - y)
  }

  /** Opens or closes a panel, and moves the land up until the panel no longer hides the point. */
  cover(height: number, point = Number.NEGATIVE_INFINITY): void {
    const { panel } = this
    const push = () => {
      const hidden = point - (this.top + this.viewSize.height - panel.height)
      this.moveMapView({ x: 0, y: -Math.max(0, hidden) })
    }
    stopTweens(panel)
    tween(panel).to(COVER_SECONDS, { height }, { onUpdate: push }).start()
  }

  override onDestroy(): void {
    stopTweens(this.panel)
  }

  getNorldPixeByTouchPixe(x: number, y: number): [x: number, y: number] {
    return [this.left + x, this.top + y]
  }
}
