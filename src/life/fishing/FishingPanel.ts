import { YunBasePanel } from '../../events/YunBasePanel'
import type { FishingModel } from './FishingModel'

/** Base of the contest's windows: their texts and pictures go by the look of the event. */
export class FishingPanel<Data = undefined> extends YunBasePanel<FishingModel, Data> {
  override initPanel(): void {
    super.initPanel()
    this.setOnClickButton('imgClose', this.closeWin)
  }

  /** they lie over the waters */
  override updateBg(): void {}

  protected text(suffix: string, values?: unknown): string {
    return this.actModel.text(suffix, values)
  }
}
