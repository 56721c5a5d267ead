/*
 * Draws one item of the idle income, without a count, and masks it until its stage is passed.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { register } from '../../engine'
import { BaseItem, XListItem } from '../../ui'
import { ExploreModel } from '../ExploreModel'

/** An item of the idle income that needs a passed stage. */
export class ExpAwardItem extends XListItem<readonly [code: number, stage: number]> {
  override dataChanged(): void {
    const [code, stage] = this.data
    // Reaching the stage isn't enough: an item of stage 30 is locked at 30 and opens at 31.
    const isLocked = ExploreModel.ins.guanka <= stage
    this.get('BaseItem', BaseItem, { data: GameUtils.createProps([[code, 1]])[0]?.carry({ isShowNum: false }) })
    this.setShown('imgMask', isLocked)
    this.updateLabel('labUnlock', isLocked ? this.localized('explore.new_unlock', [stage]) : '')
  }
}
register('ExpAwardItem', ExpAwardItem)
