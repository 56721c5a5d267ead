import { type Big, big } from '../../app/utils/big'
import { Label, type Node, register } from '../../engine'
import { BaseViewComp } from '../views/BaseViewComp'

const STEP_MS = 40
/** a label rises by the same distance in each frame */
const FRAME_MS = 16.7

const whole = (value: Big | string | number): string => big(value).toFixed(0)

/** A number that rolls from one value to another like a counter. */
export class ScrollNum extends BaseViewComp {
  static override readonly saved: readonly string[] = ['lab1', 'lab2']
  /** the two labels that pass through the window in turn */
  lab1: Node | null = null
  lab2: Node | null = null
  private _height = 0
  private _hasData = false
  private _startNum = '0'
  private _endNum = '0'
  private _duration = 0
  private _isRolling = false
  private _numList: string[] = []
  private _showIdx = 0

  override initShow(): void {
    this._height = this.node.height
    this.placeLabels()
    if (this._hasData) {
      this.startAnim()
    }
  }

  /** `duration` in milliseconds */
  setData(start: string | number, end: string | number, duration: number): void {
    this._startNum = whole(start)
    this._endNum = whole(end)
    this._duration = duration
    this._hasData = true
    this.placeLabels()
    this.lab1?.setPosition(0, 0)
    for (const label of [this.lab1, this.lab2]) {
      if (label !== null) {
        label.active = true
      }
    }
    if (this.isShow) {
      this.startAnim()
    }
  }

  private placeLabels(): void {
    this.lab1?.setPosition(0, 0)
    this.lab2?.setPosition(0, -this._height)
  }

  private startAnim(): void {
    const steps = Math.max(1, Math.ceil(this._duration / STEP_MS))
    const start = big(this._startNum)
    const way = big(this._endNum).minus(start)
    this._numList = Array.from({ length: steps }, (_, step) =>
      step === steps - 1 ? this._endNum : whole(start.plus(way.times(step).div(steps))),
    )
    this._showIdx = 0
    this.write(this.lab1, 0)
    this.write(this.lab2, 1)
    this._isRolling = true
  }

  private write(label: Node | null, index: number): void {
    const words = label?.getComponent(Label)
    if (words) {
      words.text = this._numList[index] ?? this._endNum
    }
  }

  override update(_dt: number): void {
    if (!this._isRolling) {
      return
    }
    this.rise(this.lab1)
    this.rise(this.lab2)
    if (!this._isRolling) {
      this.write(this.lab1, this._numList.length - 1)
      this.lab1?.setPosition(0, 0)
      if (this.lab2 !== null) {
        this.lab2.active = false
      }
    }
  }

  private rise(label: Node | null): void {
    if (label === null) {
      return
    }
    label.y += (this._height / STEP_MS) * FRAME_MS
    if (label.y >= this._height) {
      this._showIdx++
      label.y -= 2 * this._height
      if (this._showIdx <= this._numList.length - 2) {
        this.write(label, this._showIdx + 1)
      } else {
        this._isRolling = false
      }
    }
  }
}

register('ScrollNum', ScrollNum)
