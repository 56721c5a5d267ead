import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BeautyModel } from '../../BeautyModel'
import { GodtonBaseItem } from '../page/GodtonBaseItem'

/** A divine power in the strip of the older page: a tap also unlocks it. */
export class BeautyBaseItem extends GodtonBaseItem {
  override onSelected(isSelected: boolean, byTouch = false): void {
    super.onSelected(isSelected, byTouch)
    const { data: vo } = this
    if (byTouch && vo && !BeautyModel.ins.getVoByCode(vo.code) && this.isComplete) {
      zq.proxy.bag.Res_Debris_Synthesis(vo.chip)
    }
  }

  private get isComplete(): boolean {
    const needed = (this.data.getChipsCfg() as { readonly use_number?: number } | null)?.use_number
    return this.data.getChipsNum() >= (needed ?? this.data.getUnLockChips())
  }
}

register('BeautyBaseItem', BeautyBaseItem)
