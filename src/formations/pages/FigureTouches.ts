import { zq } from '../../app/zq'
import { type Node, type TouchEvent, TouchEventName, type Vec2 } from '../../engine'

/** distance below which a touch is a tap */
const Move_Detection_Distance = 10
const NONE = -1

interface Owner {
  /** tells whether the place has a unit that can be dragged */
  isTaken(place: number): boolean
  onTap(place: number): void
  /** called when a figure is dropped at a point of the area */
  onDrop(place: number, point: Vec2): void
  /** moves all figures back to their places */
  putBack(): void
}

/** Handles touches on the figures of a line-up: a tap is for the unit, a drag moves the unit to another place. */
export class FigureTouches {
  /** place of the dragged figure */
  private imageIndex = NONE
  private moveFlag = false
  private readonly touchOffset: Vec2 = { x: 0, y: 0 }
  private held: Node | null = null

  /** `marker` marks the place of the dragged figure; its parent is visible during the drag */
  constructor(
    private readonly area: Node,
    private readonly marker: Node,
    private readonly owner: Owner,
  ) {
    area.isDragged = true
    area.on(TouchEventName.Start, this.onStart, this, true)
    area.on(TouchEventName.Move, this.onMove, this, true)
    area.on(TouchEventName.End, this.onEnd, this, true)
    area.on(TouchEventName.Cancel, this.onCancel, this, true)
  }

  private onStart(event: TouchEvent): void {
    const [figure] = zq.display.getTouchedChildren(this.area, event)
    const place = Number(figure?.name ?? NONE)
    this.moveFlag = false
    if (!figure || !this.owner.isTaken(place)) {
      return
    }
    this.imageIndex = place
    this.held = figure
    this.marker.position = figure.position
    figure.siblingIndex = NONE
    const finger = this.area.toLocal(event.x, event.y)
    this.touchOffset.x = finger.x - figure.x
    this.touchOffset.y = finger.y - figure.y
  }

  private onMove(event: TouchEvent): void {
    this.moveFlag ||= Math.hypot(event.x - event.startX, event.y - event.startY) >= Move_Detection_Distance
    if (!this.moveFlag || !this.held) {
      return
    }
    this.showMarker(true)
    const { area, held, touchOffset } = this
    const { x, y } = area.toLocal(event.x, event.y)
    const [left, bottom] = [held.width / 2, (held.height / 2) * area.anchorY]
    held.setPosition(
      within(x - touchOffset.x, left, area.width - held.width),
      within(y - touchOffset.y, bottom, area.height - held.height / 2),
    )
  }

  private onEnd(event: TouchEvent): void {
    const { held, imageIndex, moveFlag } = this
    const point = held?.position
    if (moveFlag) {
      event.stop()
    }
    this.release()
    if (!point) {
      return
    }
    if (moveFlag) {
      this.owner.onDrop(imageIndex, point)
    } else {
      this.owner.onTap(imageIndex)
    }
  }

  private onCancel(): void {
    this.release()
  }

  private release(): void {
    this.held = null
    this.imageIndex = NONE
    this.moveFlag = false
    this.showMarker(false)
    this.owner.putBack()
  }

  private showMarker(isShown: boolean): void {
    if (this.marker.parent) {
      this.marker.parent.active = isShown
    }
  }
}

const within = (value: number, first: number, length: number): number =>
  Math.min(Math.max(value, first), first + Math.max(length, 0))
