import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BeautyModel } from '../../BeautyModel'
import { GodtonBaseItem } from '../page/GodtonBaseItem'

/** A divine power in the strip of the older page: a tap also unlocks it. */
export class BeautyBaseItem extends GodtonBaseItem {
  override clickOpen(): boolean {
    const { data: vo } = this
    if (!BeautyModel.ins.getVoByCode(vo.code) && this.isComplete) {
      zq.proxy.bag.Res_Debris_Synthesis(vo.chip)
    }
    return true
  }

  private get isComplete(): boolean {
    const needed = (this.data.getChipsCfg() as { readonly use_number?: number } | null)?.use_number
    return this.data.getChipsNum() >= (needed ?? this.data.getUnLockChips())
  }
}

register('BeautyBaseItem', BeautyBaseItem)
