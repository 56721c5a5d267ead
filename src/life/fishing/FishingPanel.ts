import { YunBasePanel } from '../../events/YunBasePanel'
import type { FishingModel } from './FishingModel'

/** Base of the contest's windows: their texts and pictures go by the look of the event. */
export class FishingPanel<Data = undefined> extends YunBasePanel<FishingModel, Data> {
  /** none where a tap anywhere closes it */
  protected readonly closeButton: string = 'imgClose'

  override initPanel(): void {
    super.initPanel()
    if (this.closeButton) {
      this.setOnClickButton(this.closeButton, this.closeWin)
    }
  }

  /** they lie over the waters */
  override updateBg(): void {}

  protected text(suffix: string, values?: unknown): string {
    return this.actModel.text(suffix, values)
  }
}
