/*
 * Draws one shelf's tab, with its text, red dots and a dividing line that the last tab lacks.
 */
import { register } from '../../../engine'
import { TabBarItem } from '../../../ui'

export interface ShelfTab {
  readonly text: string
  /**
   * One id, or two when the shelf also has a red dot for stars.
   */
  readonly reds: readonly number[]
  /** the last one: no line follows */
  readonly end: boolean
}

const [DARK, LIGHT] = ['441b0a', 'f6ead0']

/** One of the shelves of a tab. */
export class RoleImageTabItem extends TabBarItem<ShelfTab> {
  override dataChanged(): void {
    const { text, reds, end } = this.data
    this.updateLabel('labelTxt', text)
    this.setShown('img_diban_line', !end)
    this.bindRed(reds)
    // New data don't change the selection, so the colours are set here as well.
    this.selectChange()
  }

  override selectChange(): void {
    this.setShown('imgSelectBg', this.selected)
    this.colourLabel('labelTxt', this.selected ? DARK : LIGHT)
  }
}

register('RoleImageTabItem', RoleImageTabItem)
