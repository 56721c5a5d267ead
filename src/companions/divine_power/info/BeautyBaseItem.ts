import { register } from '../../../engine'
import { BeautyModel } from '../../BeautyModel'
import type { Unlocking } from '../../page/Unlocking'
import { GodtonBaseItem } from '../page/GodtonBaseItem'

/** A divine power in the strip of the older page: a tap also unlocks it. */
export class BeautyBaseItem extends GodtonBaseItem {
  private unlocking: Unlocking | null = null

  /** The page's, which presents the newcomer. */
  setUnlocking(unlocking: Unlocking): void {
    this.unlocking = unlocking
  }

  override clickOpen(): boolean {
    const { data: vo } = this
    if (!BeautyModel.ins.getVoByCode(vo.code) && vo.isCanUpStar(true)) {
      this.unlocking?.ask(vo)
    }
    return true
  }
}

register('BeautyBaseItem', BeautyBaseItem)
