import { register } from '../../../engine'
import { BeautyModel } from '../../BeautyModel'
import type { Unlocking } from '../../page/Unlocking'
import { GodtonBaseItem } from '../page/GodtonBaseItem'

/** A divine power in the strip of the older page. A tap also unlocks the divine power. */
export class BeautyBaseItem extends GodtonBaseItem {
  private unlocking: Unlocking | null = null

  /** Sets the page's `Unlocking`, which presents the new divine power. */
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
