import { Widget } from '../../engine'
import { BaseViewComp } from './BaseViewComp'

/** A view whose place and look are its own properties; subclasses can react to each by a `$set…` method. */
// biome-ignore lint/suspicious/noExplicitAny: view data belong to the view
export class EgretView<Data = any> extends BaseViewComp<Data> {
  get x(): number {
    return this.node.x
  }

  set x(x: number) {
    this.$setX(x)
  }

  $setX(x: number): void {
    this.node.x = x
  }

  get y(): number {
    return this.node.y
  }

  set y(y: number) {
    this.$setY(y)
  }

  $setY(y: number): void {
    this.node.y = y
  }

  get scaleX(): number {
    return this.node.scaleX
  }

  set scaleX(scale: number) {
    this.$setScaleX(scale)
  }

  $setScaleX(scale: number): void {
    this.node.scaleX = scale
  }

  get scaleY(): number {
    return this.node.scaleY
  }

  set scaleY(scale: number) {
    this.$setScaleY(scale)
  }

  $setScaleY(scale: number): void {
    this.node.scaleY = scale
  }

  /** how far to the right of its parent's middle it is held */
  get anchorOffsetX(): number {
    return this.get(Widget)?.centreX ?? 0
  }

  set anchorOffsetX(offset: number) {
    this.$setAnchorOffsetX(offset)
  }

  $setAnchorOffsetX(offset: number): void {
    this.get(Widget, { centreX: offset })
  }

  get anchorOffsetY(): number {
    return this.get(Widget)?.centreY ?? 0
  }

  set anchorOffsetY(offset: number) {
    this.$setAnchorOffsetY(offset)
  }

  $setAnchorOffsetY(offset: number): void {
    this.get(Widget, { centreY: offset })
  }

  get rotation(): number {
    return this.node.angle
  }

  set rotation(degrees: number) {
    this.$setRotation(degrees)
  }

  $setRotation(degrees: number): void {
    this.node.angle = degrees
  }

  /** 0 to 1 */
  get alpha(): number {
    return this.node.opacity / 255
  }

  set alpha(alpha: number) {
    this.$setAlpha(alpha)
  }

  $setAlpha(alpha: number): void {
    this.node.opacity = Math.round(255 * alpha)
  }

  get visible(): boolean {
    return this.node.active
  }

  set visible(visible: boolean) {
    this.$setVisible(visible)
  }

  $setVisible(visible: boolean): void {
    this.node.active = visible
  }

  $setTouchEnabled(_enabled: boolean): void {}
}
