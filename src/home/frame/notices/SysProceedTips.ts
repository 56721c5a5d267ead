import { register } from '../../../engine'
import { SysTipsBaseCom } from './SysTipsBaseCom'

export interface ProceedNotice {
  readonly content?: string
  /** opens the view that the notice is about */
  readonly handler?: () => void
}

/** Announces progress of a running activity. */
export class SysProceedTips extends SysTipsBaseCom<ProceedNotice> {
  override initEvents(): void {
    this.setOnClickButton('box', () => this._vdata.handler?.())
  }

  override dataView(): void {
    this.updateRichText('labContent', this._vdata.content ?? '')
  }
}

register('SysProceedTips', SysProceedTips)
