import { register } from '../engine'
import { XListItem } from '../ui'

export interface PictureTabData {
  /** of the pictures "systab" */
  readonly img: string
  /** badge */
  readonly red?: number
  /** of a tab without a badge id */
  readonly isLit?: boolean
}

/** A tab whose text is a picture, which is bright while the tab is chosen. */
export class PictureTab extends XListItem<PictureTabData> {
  override dataChanged(): void {
    const { red, isLit = false } = this.data
    if (red) {
      this.bindRed(red)
    } else {
      this.showRed(isLit)
    }
    this.selectChange()
  }

  override selectChange(): void {
    if (this.data) {
      this.updateImg('imgIcon', `picture@systab/${this.data.img}_${this.selected ? 'l' : 'g'}`)
    }
  }
}

register('PictureTab', PictureTab)
