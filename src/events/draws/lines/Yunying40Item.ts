import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseViewComp } from '../../../ui'

interface Cell {
  /** 1 for a lit cell */
  readonly isDraw: number
  readonly idx: number
}

/** Shows a cell of the board. A lit one shows its part of the picture. */
export class Yunying40Item extends BaseViewComp<Cell> {
  override initShow(): void {
    this.showCell()
  }

  setData(data: Cell): this {
    this.setViewData(data)
    this.showCell()
    return this
  }

  private showCell(): void {
    if (this._vdata) {
      const { isDraw, idx } = this._vdata
      this.updateImg('imgIcon', `yunying40_1#img_pt_${idx}`)
      this.setShown('imgIcon', isDraw === 1)
    }
  }

  playEff(id: number): void {
    zq.display.addSkeletonNode(id, this.get('nodeEff'), { isAutoPlay: true, isAutoRemove: true })
  }

  playDrayEff(id: number): void {
    this.playEff(id)
    this.setShown('imgIcon', true)
  }
}

register('Yunying40Item', Yunying40Item)
