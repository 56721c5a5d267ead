import { BlockInput } from '../../engine'
import { YunyingWin } from './YunyingWin'

/** A further view of an event; several may lie over each other. */
export class YunyingExtraWin extends YunyingWin {
  override initView(): void {
    this.get('viewNode')?.addComponent(BlockInput)
    super.initView()
  }
}

export class YunyingExtraPage extends YunyingExtraWin {}
