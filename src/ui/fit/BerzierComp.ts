import { MathUtls } from '../../app/utils/MathUtls'
import { register, type Vec2 } from '../../engine'
import { CompTween } from './CompTween'

const HERE: Vec2 = { x: 0, y: 0 }

/** Moves its node along a curve with one control point. */
export class BerzierComp extends CompTween {
  /** the node points where it goes */
  isUpdateAngle = true
  /** direction of the last step, in degrees */
  calRotValue = 0
  private part = 0
  private from = HERE
  private control = HERE
  private end = HERE
  private before = HERE
  private angleAdd = 0

  setBrzierPoint(start: Vec2, control: Vec2, end: Vec2): this {
    this.part = 0
    this.from = start
    this.control = control
    this.end = end
    this.before = start
    this.node.setPosition(start.x, start.y)
    return this
  }

  setAngleAdd(degrees: number): this {
    this.angleAdd = degrees
    return this
  }

  /** 0 at the start of the curve, 1 at its end */
  get factor(): number {
    return this.part
  }

  set factor(factor: number) {
    this.part = factor
    const at = { x: this.along('x'), y: this.along('y') }
    this.calRotValue = MathUtls.getAngelByXY(this.before.x, this.before.y, at.x, at.y)
    if (this.isUpdateAngle) {
      this.node.angle = this.calRotValue + this.angleAdd
    }
    this.node.setPosition(at.x, at.y)
    this.before = at
  }

  private along(axis: keyof Vec2): number {
    const rest = 1 - this.part
    const [start, control, end] = [this.from[axis], this.control[axis], this.end[axis]]
    return rest * rest * start + 2 * this.part * rest * control + this.part * this.part * end
  }

  override get alpha(): number {
    return this.node.opacity || 255
  }

  override set alpha(alpha: number) {
    this.node.opacity = alpha
  }
}

export default BerzierComp

register('BerzierComp', BerzierComp)
