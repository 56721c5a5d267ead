import { BasePanelComp } from '../../ui'
import { raise } from '../drawHead'
import type { TreasureVO } from '../TreasureVO'
import { type Twin, twinOf } from '../twins'

/** A tab of the growth windows. It draws the treasure that is current there, and hears when that is another one. */
export abstract class TreasureTab extends BasePanelComp<TreasureVO> {
  get treasure(): TreasureVO {
    return this._vdata
  }

  protected get twin(): Twin {
    return twinOf(this._vdata)
  }

  protected abstract drawTreasure(): void

  override initEvents(): void {
    const { selected, risen } = this.twin.events
    this.addEvent(selected, this.take)
    this.addEvent(risen, this.onRisen)
  }

  override initShow(): void {
    raise(this)
    this.keepDrawn(this.drawTreasure)
  }

  override onActive(): void {
    this.keepDrawn(this.drawTreasure)
  }

  /** A hidden tab gets its treasure when it is shown again. */
  protected take(_: string, treasure: TreasureVO): void {
    if (this.node.activeInHierarchy) {
      this.setViewData(treasure).keepDrawn(this.drawTreasure)
    }
  }

  protected onRisen(event: string, treasure: TreasureVO): void {
    this.take(event, treasure)
  }
}
