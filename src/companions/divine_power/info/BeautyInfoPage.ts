import { BaseWinComp } from '../../../ui'
import { BeautyInfoPanel } from './BeautyInfoPanel'

/** The older page of the divine powers, opened from the hero's window. */
export class BeautyInfoPage extends BaseWinComp {
  override initEvents(): void {
    this.setOnClickButton('btnReturn', this.onClickClose)
  }

  override initView(): void {
    this.get('BeautyInfoPanel', BeautyInfoPanel)?.setData(undefined)
  }
}
