import { DateUtils } from '../../app/utils/DateUtils'
import { BasePanelComp } from '../../ui'
import { ImmortalsModel } from './ImmortalsModel'

const MODULE = 69

/** A tab of the immortals' feast: it follows the event, and counts its time down. */
export abstract class ImmortalsPanel extends BasePanelComp {
  protected abstract refresh(): void

  override initEvents(): void {
    this.onModelEvent(MODULE, () => this.refresh())
    this.addEvent('GlobalPerSecond', () => this.showTime())
  }

  override initShow(): void {
    this.refresh()
    this.showTime()
  }

  override onActive(): void {
    this.refresh()
  }

  private showTime(): void {
    const left = ImmortalsModel.ins.getTimer()
    this.updateLabel('lbTime', left > 0 ? DateUtils.getFormatBySecond14(left) : this.localized('copy.isend'))
  }
}
