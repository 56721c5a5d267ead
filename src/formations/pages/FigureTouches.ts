import { zq } from '../../app/zq'
import { type Node, type TouchEvent, TouchEventName, type Vec2 } from '../../engine'

/** a finger that moved less still taps */
const Move_Detection_Distance = 10
const NONE = -1

interface Owner {
  /** whether somebody stands there who can be taken up */
  isTaken(place: number): boolean
  onTap(place: number): void
  /** the figure was let go at that point of the area */
  onDrop(place: number, point: Vec2): void
  /** all figures go back to their places */
  putBack(): void
}

/** Fingers on the figures of a line-up: a tap is for the unit, a drag takes it to another place. */
export class FigureTouches {
  /** place of the figure that the finger holds */
  private imageIndex = NONE
  private moveFlag = false
  private readonly touchOffset: Vec2 = { x: 0, y: 0 }
  private held: Node | null = null

  /** `marker` shows from where the figure was taken; its parent is seen during a drag */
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
