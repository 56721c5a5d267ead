import { BaseWinComp } from '../../../ui'
import { BeautyInfoPanel } from './BeautyInfoPanel'

/** The divine powers, as the hero's window leads to them. */
export class BeautyInfoPage extends BaseWinComp {
  override initEvents(): void {
    this.setOnClickButton('btnReturn', this.onClickClose)
  }

  override initView(): void {
    this.get('BeautyInfoPanel', BeautyInfoPanel)?.setData(undefined)
  }
}
