/*
 * Draws one gift on the purchase bar and handles a tap on it. The cell keeps only the gift's data;
 * its state is worked out by the model from the purchases of the server, the player's own purchase
 * and the claimed gifts. That state decides the dot, the shine, the claimed mark and whether a tap
 * does anything.
 */
import type { ItemPair } from '../../../app/cfg/rows'
import { Handler } from '../../../app/Handler'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseItem, BaseViewComp } from '../../../ui'
import { GroupGiftState, SuperValGroupBuyingModel } from './SuperValGroupBuyingModel'

const SHINE = 50000001

export interface GroupGift {
  readonly actId: number
  readonly group: number
  readonly threshold: number
  readonly items: readonly ItemPair[]
}

/** Shows a gift for all buyers of the pack, which needs a number of purchases on the server. */
export class SuperValGroupBuyingItem extends BaseViewComp<GroupGift> {
  override dataView(): void {
    if (this._vdata) {
      this.keepDrawn(this.drawGift)
    }
  }

  /**
   * Stores the data in any case, but draws only if the cell is on show already; otherwise dataView
   * does it later.
   */
  show(gift: GroupGift): void {
    this.setViewData(gift)
    if (this.isShow) {
      this.keepDrawn(this.drawGift)
    }
  }

  private get model(): SuperValGroupBuyingModel | undefined {
    return models.YunModel.getModel(this._vdata.actId, SuperValGroupBuyingModel)
  }

  private get state(): GroupGiftState {
    const { group, threshold } = this._vdata
    return this.model?.getCaluGiftState(group, threshold) ?? GroupGiftState.ahead
  }

  private drawGift(): void {
    const { state } = this
    const { threshold, items } = this._vdata
    this.updateLabel('numTxt', threshold)
    // Claimed, ready and not bought all rank above ahead, so the dot changes as soon as the server
    // reaches the threshold, even for a player without the pack.
    this.updateImg('dotImg', `yunying51_1#icon_dian0${state > GroupGiftState.ahead ? 1 : 2}`, false)
    const isTapped = state === GroupGiftState.ready || state === GroupGiftState.notBought
    // Only the first item of a gift is shown; an empty gift leaves thing undefined.
    const [thing] = GameUtils.createProps(items.slice(0, 1))
    thing?.carry({
      getImgVisible: state === GroupGiftState.claimed,
      ...(state === GroupGiftState.ready && { effectId: SHINE }),
      ...(isTapped ? { extraHandler: Handler.create(this, this.onTap) } : { removeExtraHandler: true }),
    })
    this.get('itemIcon', BaseItem, { data: thing })
  }

  /**
   * Reads the state anew, since it may have changed after the last draw. A claim names only the
   * pack and not the threshold.
   */
  private onTap(): void {
    const { group } = this._vdata
    if (this.state === GroupGiftState.ready) {
      this.model?.getGiftById(group)
    } else if (this.state === GroupGiftState.notBought) {
      zq.module.toast('yunying.qgmtglb', true)
    }
  }
}

register('SuperValGroupBuyingItem', SuperValGroupBuyingItem)
