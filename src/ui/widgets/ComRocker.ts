import { game, register, type TouchEvent, TouchEventName } from '../../engine'
import { BaseViewComp } from '../views/BaseViewComp'
import type { BaseButton } from './BaseButton'
import './events'

const REPORT_MS = 20

/** A joystick that appears under the finger, wherever in its area that goes down. */
export class ComRocker extends BaseViewComp {
  static override readonly saved: readonly string[] = ['radius', 'list']
  /** how far the knob leaves the middle */
  radius = 60
  /** buttons under the area that can still be tapped */
  list: (BaseButton | null)[] = []
  /** further ones, kept by the screen */
  readonly tmpBaseButtonMap = new Map<unknown, BaseButton>()
  private movementTouch: { id: number; x: number; y: number } | null = null
  /** the same object goes out with every report */
  private readonly emitPos = { x: 0, y: 0 }
  private checkedAt = Number.NEGATIVE_INFINITY

  override initEvents(): void {
    const { node } = this
    node.isDragged = true
    node.on(TouchEventName.Start, this.onTouchStart, this)
    node.on(TouchEventName.Move, this.onTouchMove, this)
    node.on(TouchEventName.End, this.onTouchEnd, this)
    node.on(TouchEventName.Cancel, this.onTouchEnd, this)
  }

  override removeEvents(): void {
    this.node.offTarget(this)
  }

  private onTouchStart(event: TouchEvent): void {
    event.passThrough = true
    // another thumb taps the controls below
    if (this.movementTouch === null) {
      const { x, y } = this.node.toLocal(event.x, event.y)
      this.get('rocker')?.setPosition(x, y)
      this.get('btn')?.setPosition(0, 0)
      this.movementTouch = { id: event.id, x: event.x, y: event.y }
    }
    this.passOn(event)
  }

  private onTouchMove(event: TouchEvent): void {
    const touch = this.movementTouch
    if (touch === null || event.id !== touch.id) {
      return
    }
    this.setShown('rocker', true)
    const dx = event.x - touch.x
    const dy = event.y - touch.y
    const length = Math.hypot(dx, dy)
    // back at the start it points where it did
    if (length > 0) {
      const { emitPos } = this
      emitPos.x = dx / length
      emitPos.y = dy / length
      this.get('dir', { angle: (Math.atan2(dy, dx) * 180) / Math.PI - 90 })
      const way = Math.min(length, this.radius)
      this.get('btn')?.setPosition(emitPos.x * way, emitPos.y * way)
    }
  }

  private onTouchEnd(event: TouchEvent): void {
    if (event.id === this.movementTouch?.id) {
      this.rest()
    }
    this.passOn(event)
  }

  /** A hidden control isn't told when the finger is lifted. */
  override onDisable(): void {
    this.rest()
  }

  private rest(): void {
    this.setShown('rocker', false)
    this.emitPos.x = 0
    this.emitPos.y = 0
    this.movementTouch = null
  }

  override lateUpdate(_dt: number): void {
    const now = game.clock.now()
    if (now - this.checkedAt >= REPORT_MS) {
      this.checkedAt = now
      const { emitPos } = this
      if (emitPos.x !== 0 || emitPos.y !== 0) {
        this.dispatchEvent('RockerMove', emitPos)
      }
    }
  }

  private passOn(event: TouchEvent): void {
    for (const button of [...this.list, ...this.tmpBaseButtonMap.values()]) {
      if (button?.isValid && button.node.hit(event.x, event.y)) {
        button.node.emit(event.type, event)
      }
    }
  }
}

register('ComRocker', ComRocker)
