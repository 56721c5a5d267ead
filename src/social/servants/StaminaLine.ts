/*
 * Draws the stamina from `FriendModel` when shown, whenever `keepDrawn` calls for it, and on every
 * `GlobalPerSecond` event, which keeps the countdown moving. It holds no state of its own. Layouts
 * use it through the name registered at the end.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseViewComp } from '../../ui'
import { FriendModel } from '../FriendModel'
import { servantRules } from './drawing'

/** Shows the stamina, the time until it grows, and a button to buy more. */
export class StaminaLine extends BaseViewComp {
  override initEvents(): void {
    this.setOnClickButton('btnPlus', this.onPlus)
    this.addEvent('GlobalPerSecond', this.redraw)
  }

  override initShow(): void {
    this.updateImg('imgStamina', CfgUtils.getIconByCode(servantRules().ability_name), false)
    this.keepDrawn(this.redraw)
  }

  private redraw(): void {
    const left = FriendModel.ins.getCoolDownTime()
    this.updateLabel('labStamina', `${FriendModel.ins.getCurrentPower()}/${servantRules().ability_limit}`)
    this.setShown('boxTime', left > 0)
    this.updateLabel('labTime', DateUtils.getFormatBySecond1(left))
  }

  /**
   * At the limit or above only a hint appears, because the purchase window would still offer at
   * least 1 unit.
   */
  private onPlus(): void {
    if (FriendModel.ins.getCurrentPower() < servantRules().ability_limit) {
      zq.module.open(UIID.SpiritTreasureBuyView)
    } else {
      zq.module.toast('friend.tilizuidatishi', true)
    }
  }
}

register('StaminaLine', StaminaLine)
