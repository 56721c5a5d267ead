import { BasePanelComp } from '../../ui'
import { ImmortalsModel } from './ImmortalsModel'

/** Base of the tabs of the immortals' feast, with the remaining time. */
export abstract class ImmortalsPanel extends BasePanelComp {
  protected abstract drawPart(): void

  override initShow(): void {
    this.keepDrawn(this.drawPart)
    this.tellTimeLeft('lbTime', () => ImmortalsModel.ins.getTimer(), { over: 'copy.isend' })
  }
}
