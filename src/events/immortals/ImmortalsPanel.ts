import { ModuleId } from '../../app/registry'
import { BasePanelComp } from '../../ui'
import { ImmortalsModel } from './ImmortalsModel'

/** A tab of the immortals' feast: it follows the event, and counts its time down. */
export abstract class ImmortalsPanel extends BasePanelComp {
  protected abstract refresh(): void

  override initEvents(): void {
    this.onModelEvent(ModuleId.ImmortalsModel, () => this.refresh())
  }

  override initShow(): void {
    this.refresh()
    this.tellTimeLeft('lbTime', () => ImmortalsModel.ins.getTimer(), { over: 'copy.isend' })
  }

  override onActive(): void {
    this.refresh()
  }
}
