import { YunBasePanel } from '../../events/YunBasePanel'
import type { FishingModel } from './FishingModel'

/** Base of the contest's windows. Their texts and pictures depend on the look of the event. */
export class FishingPanel<Data = undefined> extends YunBasePanel<FishingModel, Data> {
  /** name of the close button; empty if a tap anywhere closes the window */
  protected readonly closeButton: string = 'imgClose'

  override initPanel(): void {
    super.initPanel()
    if (this.closeButton) {
      this.setOnClickButton(this.closeButton, this.closeWin)
    }
  }

  /** the windows have no background of their own */
  override updateBg(): void {}

  protected text(suffix: string, values?: unknown): string {
    return this.actModel.text(suffix, values)
  }
}
