import { ProgressBar, register } from '../../engine'
import { BaseViewComp } from '../../ui/views/BaseViewComp'
import { SdkUtils } from '../host/SdkUtils'
import type { UpdateView } from '../update/HotUpdate'

/** How far the login's loading is; hidden until there is something to load. */
export class LoadingBar extends BaseViewComp implements UpdateView {
  /** 0 to 1 */
  progress = 0

  setVisible(visible: boolean): void {
    this.node.active = visible
  }

  /** Shows the bar from its start, and then follows the loader. */
  follow(): void {
    this.setVisible(true)
    this.addEvent('UpdateLoadProgress', this.onProgress)
    this.addEvent('UpdateLoadProgressLabel', this.onText)
    this.onProgress('', 0)
    this.setShown('pgb', !SdkUtils.isOnNativeIOSReviewMode())
  }

  /** The bar never goes back, except to its start. */
  private onProgress(_: string, progress: number): void {
    if (progress === 0 || progress >= this.progress) {
      this.progress = progress
      this.showProgress(progress)
    }
  }

  private onText(_: string, text?: string): void {
    this.showText(text || this.localized('login.loads'))
  }

  showProgress(progress: number): void {
    this.get('pgb', ProgressBar, { progress })
  }

  showText(text: string): void {
    this.updateLabel('labPgb', SdkUtils.isOnNativeIOSReviewMode() ? this.localized('login.entersReviewed') : text)
  }
}
register('LoadingBar', LoadingBar)
