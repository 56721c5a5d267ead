/*
 * Draws a list of damage targets, one row each with its damage, its award and a mark once that
 * award was given. The window hands the list from its view data straight to `awardList`, so the
 * rows keep the order in which the opener passed the targets.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { register } from '../../engine'
import { BaseItem, BaseWinComp, XListItem } from '../../ui'
import type { Target } from './chain'

/** All damage targets of a god. */
export class AncientGodAwardWin extends BaseWinComp<{ readonly awards_list: readonly Target[] }> {
  override initView(): void {
    this.updateXList('awardList', this._vdata.awards_list)
  }
}

export class AncientGodAwardItem extends XListItem<Target> {
  override dataChanged(): void {
    const { hit, state, awards } = this.data
    const isGiven = state > 0
    this.updateLabel('labHit', MathUtls.toOneSimple(hit))
    this.setShown('imgGet', isGiven)
    const [first] = awards as readonly (ItemPair | undefined)[]
    // Only the first award has a slot; a target with no awards passes null instead of calling
    // `createProps`.
    const item = this.get('awardItem', BaseItem, { data: first ? GameUtils.createProps([first])[0] : null })
    item?.setShown('imgGot', isGiven)
  }
}

register('AncientGodAwardItem', AncientGodAwardItem)
