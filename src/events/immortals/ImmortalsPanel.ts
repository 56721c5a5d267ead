import { BasePanelComp } from '../../ui'
import { ImmortalsModel } from './ImmortalsModel'

/** A tab of the immortals' feast, with the time that is left. */
export abstract class ImmortalsPanel extends BasePanelComp {
  protected abstract drawPart(): void

  override initShow(): void {
    this.keepDrawn(this.drawPart)
    this.tellTimeLeft('lbTime', () => ImmortalsModel.ins.getTimer(), { over: 'copy.isend' })
  }
}
