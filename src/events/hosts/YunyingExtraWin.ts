import { BlockInput } from '../../engine'
import { YunyingWin } from './YunyingWin'

/** Shows a further view of an event. Several of these windows can be open at once. */
export class YunyingExtraWin extends YunyingWin {
  override initView(): void {
    this.get('viewNode')?.addComponent(BlockInput)
    super.initView()
  }
}

export class YunyingExtraPage extends YunyingExtraWin {}
