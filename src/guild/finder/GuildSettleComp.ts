/*
 * A stepper over a list of values. The owner supplies the list and later asks for the index or the
 * value, as changes are not announced. The index may be set while the view isn't shown; drawing
 * then waits until it is.
 */
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseViewComp } from '../../ui'

type Value = number | string

/** Shows one of several values, with buttons for the next and the previous one. */
export class GuildSettleComp extends BaseViewComp {
  private stringArr: readonly Value[] = []
  private idx = 0

  override initEvents(): void {
    this.setOnClickButton('btnAdd', () => this.step(1))
    this.setOnClickButton('btnReduce', () => this.step(-1))
  }

  override initShow(): void {
    this.redraw()
  }

  setData(values: readonly Value[], index = 0): this {
    this.stringArr = values
    return this.setIdx(index)
  }

  setIdx(index = 0): this {
    this.idx = index
    if (this.isShow) {
      this.redraw()
    }
    return this
  }

  getIdx(): number {
    return this.idx
  }

  getCurIdxData(): Value | undefined {
    return this.stringArr[this.idx]
  }

  private step(by: number): void {
    if (this.stringArr.length > 0) {
      // With three values, a step up from index 2 stays at 2. An empty list is kept out above
      // because its upper bound would be -1.
      this.setIdx(Math.min(Math.max(this.idx + by, 0), this.stringArr.length - 1))
    }
  }

  private redraw(): void {
    const value = this.getCurIdxData()
    // Words give NaN and zero gives 0, so both are shown as they are; other numbers are shortened.
    this.updateLabel('labTip', Number(value) ? MathUtls.toOneSimple(value ?? '') : value)
    zq.display.setNodeGray(this.get('btnReduce'), this.idx <= 0)
    zq.display.setNodeGray(this.get('btnAdd'), this.idx >= this.stringArr.length - 1)
  }
}

register('GuildSettleComp', GuildSettleComp)
