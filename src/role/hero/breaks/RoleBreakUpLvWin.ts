/*
 * Fills the shared break question with the hero's own marks, price and figure, and sends his
 * request when the player agrees. The price comes from the same plan that decides his levelling.
 */
import type { ItemPair } from '../../../app/cfg/rows'
import { zq } from '../../../app/zq'
import { PartnerBreakUpLvWin } from '../../../partners/growth/breaks/PartnerBreakUpLvWin'
import { RoleModel } from '../../RoleModel'
import type { RoleVO } from '../../RoleVO'
import { standHero } from '../figure'

/** Asks whether the hero shall break through. */
export class RoleBreakUpLvWin extends PartnerBreakUpLvWin<RoleVO> {
  override initView(): void {
    super.initView()
    const { break_level } = this._vdata
    // At `break_level` 2 the marks are `icon_lv2` and `icon_lv3`.
    this.updateImg('imgBreak1', `common1_zh#icon_lv${break_level}`)
    this.updateImg('imgBreak2', `common1_zh#icon_lv${break_level + 1}`)
  }

  override getBreakCost(): readonly ItemPair[] {
    return RoleModel.ins.onGetRoleCanUpLv().cost
  }

  override setSkeleton(): void {
    standHero(this.get('boxSke'), this._vdata, { y: 0 })
  }

  override onBreakLevel(): void {
    this.createRect()
    zq.proxy.role.reqLeadBreak()
    this.close()
  }
}
