import { Emitter } from './events'
import { frame } from './frame'
import { clamp, type Vec2 } from './math'
import { NodeEvent } from './node-events'

/** A place and a size: the half of a node that knows no other nodes. */
export abstract class Spatial extends Emitter {
  /** works out the size when it is read, see Label */
  sizing: (() => void) | null = null
  private px = 0
  private py = 0
  private sx = 1
  private sy = 1
  private turn = 0
  private w = 0
  private h = 0
  private ax = 0.5
  private ay = 0.5
  private shown = 255

  /** whether the scene shows it */
  abstract get activeInHierarchy(): boolean

  /** whether a change would be seen */
  protected abstract get isInSight(): boolean

  /** size or anchor are others now */
  protected abstract resized(): void

  get x(): number {
    return this.px
  }

  set x(x: number) {
    if (x !== this.px) {
      this.px = x
      this.changed()
    }
  }

  get y(): number {
    return this.py
  }

  set y(y: number) {
    if (y !== this.py) {
      this.py = y
      this.changed()
    }
  }

  get position(): Vec2 {
    return { x: this.px, y: this.py }
  }

  set position({ x, y }: Vec2) {
    this.setPosition(x, y)
  }

  setPosition(x: number, y: number): this {
    if (x !== this.px || y !== this.py) {
      this.px = x
      this.py = y
      this.changed()
    }
    return this
  }

  get scaleX(): number {
    return this.sx
  }

  set scaleX(scale: number) {
    this.setScale(scale, this.sy)
  }

  get scaleY(): number {
    return this.sy
  }

  set scaleY(scale: number) {
    this.setScale(this.sx, scale)
  }

  /** of both axes */
  get scale(): number {
    return this.sx
  }

  set scale(scale: number) {
    this.setScale(scale, scale)
  }

  setScale(x: number, y = x): this {
    if (x !== this.sx || y !== this.sy) {
      this.sx = x
      this.sy = y
      this.changed()
    }
    return this
  }

  /** degrees, counter-clockwise */
  get angle(): number {
    return this.turn
  }

  set angle(angle: number) {
    if (angle !== this.turn) {
      this.turn = angle
      this.changed()
    }
  }

  /** 0 to 255, with all that is below the node */
  get opacity(): number {
    return this.shown
  }

  set opacity(opacity: number) {
    const shown = clamp(opacity, 0, 255)
    if (shown !== this.shown) {
      this.shown = shown
      this.redraw()
    }
  }

  private changed(): void {
    this.redraw()
    if (this.hasListeners) {
      this.emit(NodeEvent.Transform, this)
    }
  }

  /** something else that is seen of the node is another now */
  redraw(): void {
    frame.dirty ||= this.isInSight
  }

  // ---------------------------------------------------------------- size

  get width(): number {
    this.sizing?.()
    return this.w
  }

  set width(width: number) {
    this.setSize(width, this.height)
  }

  get height(): number {
    this.sizing?.()
    return this.h
  }

  set height(height: number) {
    this.setSize(this.width, height)
  }

  setSize(width: number, height: number): this {
    if (width !== this.w || height !== this.h) {
      this.w = width
      this.h = height
      this.redraw()
      this.resized()
      this.emit(NodeEvent.Size, this)
    }
    return this
  }

  /** sets the size that the layout gives, without another layout */
  takeSize(width: number, height: number): void {
    if (width !== this.w || height !== this.h) {
      this.w = width
      this.h = height
      this.redraw()
      this.emit(NodeEvent.Size, this)
    }
  }

  get anchorX(): number {
    return this.ax
  }

  set anchorX(x: number) {
    this.setAnchor(x, this.ay)
  }

  get anchorY(): number {
    return this.ay
  }

  set anchorY(y: number) {
    this.setAnchor(this.ax, y)
  }

  setAnchor(x: number, y: number): this {
    if (x !== this.ax || y !== this.ay) {
      this.ax = x
      this.ay = y
      this.redraw()
      this.resized()
      this.emit(NodeEvent.Anchor, this)
    }
    return this
  }
}
