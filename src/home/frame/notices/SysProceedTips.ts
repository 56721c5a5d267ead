import { register } from '../../../engine'
import { SysTipsBaseCom } from './SysTipsBaseCom'

export interface ProceedNotice {
  readonly content?: string
  /** opens the view that the notice is about */
  readonly handler?: () => void
}

/** Something in a running activity has moved on. */
export class SysProceedTips extends SysTipsBaseCom<ProceedNotice> {
  override initEvents(): void {
    this.setOnClickButton('box', () => this._vdata.handler?.())
  }

  override dataView(): void {
    this.updateRichText('labContent', this._vdata.content ?? '')
  }
}

register('SysProceedTips', SysProceedTips)
