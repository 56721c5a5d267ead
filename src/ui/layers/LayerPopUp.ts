import { BlockInput } from '../../engine'
import { LayerUI } from './LayerUI'

/** The layer of windows, which can keep every touch from the pages underneath. */
export class LayerPopUp extends LayerUI {
  protected black!: BlockInput

  override onLoad(): void {
    this.black = this.addComponent(BlockInput)
    this.black.enabled = false
  }

  /** nothing is open, on its way or waiting */
  get isIdle(): boolean {
    return this.size() === 0
  }

  setBlackDisable(disable: boolean): void {
    this.black.enabled = !disable
  }

  override clear(release = false, keepTop = false): void {
    super.clear(release, keepTop)
    this.setBlackDisable(true)
  }
}
