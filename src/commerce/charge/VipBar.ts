/*
 * Draws the player's level, his progress and what is missing to the next level from two sources:
 * his numbers in RoleModel, and the row of his current level in the Vip table.
 */
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { ProgressBar, register } from '../../engine'
import { recharged, VIP_EXPERIENCE } from '../../net/host/prices'
import { ZqNative } from '../../net/host/ZqNative'
import { BaseViewComp, goldenPrice } from '../../ui'

/** Shows the player's VIP level, his progress and the way to the next level. */
export class VipBar extends BaseViewComp {
  override initShow(): void {
    this.keepDrawn(this.drawLevel)
  }

  private drawLevel(): void {
    const { vip, vip_exp } = models.RoleModel
    const levels = zq.cfg.get('Vip').get('Vip')
    const exp = levels.get(vip)?.exp ?? 0
    this.updateLabel('labVip1', vip)
    this.updateImg('imgVipBg', `recharge1#${models.RoleModel.isSVIP() ? 's' : ''}vip_di`)
    this.updateLabel('labExp', `${vip_exp} / ${exp}`)
    // With 250 of 1000 the bar stands at 0.25. A level without a row, or with 0 in it, gives a
    // full bar instead of a division by zero.
    this.get('barExp', ProgressBar, { progress: exp > 0 ? Math.min(1, vip_exp / exp) : 1 })
    this.setShown('boxNext', levels.has(vip + 1))
    // Experience beyond the row's number would make the difference negative, so it is held at 0.
    const missing = Math.max(0, Math.floor((exp - vip_exp) / VIP_EXPERIENCE))
    const isAbroad = ZqNative.isOversea()
    this.updateLabel('labCharge', isAbroad ? recharged(missing) : goldenPrice(missing))
    this.updateLabel('labRise', this.localized(isAbroad ? 'shop.riseByExperience' : 'shop.riseTo'))
    this.updateLabel('labVip', `${models.RoleModel.isSVIP(vip + 1) ? 's' : 'v'}${vip + 1}`)
  }
}

register('VipBar', VipBar)
