import type { Reader } from '../../app/reads'
import { register } from '../../engine'
import { BaseViewComp } from '../views/BaseViewComp'

/** Base of the cells of a `UiScrollList`. */
// biome-ignore lint/suspicious/noExplicitAny: cells that don't say what they show take anything
export class UiListItem<T = any> extends BaseViewComp {
  index = 0
  /** the function with which the list draws the cell; a cell outside of a list draws itself */
  drawing: Reader | undefined
  private _data: T | null | undefined
  private isShown = false

  get data(): T {
    return this._data as T
  }

  set data(data: T | null | undefined) {
    this._data = data
    if (this.isShown) {
      this.drawData()
    }
  }

  override initShow(): void {}

  override dataView(): void {
    this.isShown = true
    if (this._data !== undefined && this._data !== null) {
      this.drawData()
    }
  }

  private drawData(): void {
    if (this.drawing) {
      this.drawing.goOn(() => this.dataChanged())
    } else {
      this.keepDrawn(this.dataChanged)
    }
  }

  /** draws the data */
  dataChanged(): void {}

  /** the selection is another now */
  selectChange(): void {}

  /** false refuses to be selected by a tap */
  clickOpen(): boolean {
    return true
  }
}

register('UiListItem', UiListItem)
