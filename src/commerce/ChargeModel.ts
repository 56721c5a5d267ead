/*
 * Decides from a charge's table row and the player's progress whether it is on offer, and stores
 * two rebate answers as they arrive.
 */
import { BaseModel } from '../app/BaseModel'
import { checkOpenLimit } from '../app/items/openLimit'
import { models } from '../app/registry'
import { zq } from '../app/zq'

export class ChargeModel extends BaseModel {
  declare static readonly ins: ChargeModel

  vipRebateImg = ''
  vipRebate: unknown = null

  /** Whether the player may see and buy the charge. */
  checkChargeOpen(chargeId: number): boolean {
    const row = zq.cfg.get('Charge').get('ChargeConfig').get(chargeId)
    // Missing limits become 0 or undefined and so don't restrict; the same holds for a missing
    // row.
    const { adventure_limit = 0, open_day = 0, open_module, vip_limit = 0 } = row ?? {}
    const { isFly, open_days } = models.ServerModel
    // A stage equal to `adventure_limit` is still too low, while a VIP level equal to `vip_limit`
    // is enough. `isFly` lifts the `open_day` limit.
    return !(
      (adventure_limit && models.ExploreModel.guanka <= adventure_limit) ||
      (open_day && !isFly && open_days < open_day) ||
      (open_module && !checkOpenLimit(open_module)) ||
      models.RoleModel.vip < vip_limit
    )
  }

  onResVipRebateImgUrl(body: { img: string }): void {
    this.vipRebateImg = body.img
  }

  onResVipRebateImgUrl2(body: unknown): void {
    this.vipRebate = body
  }
}
