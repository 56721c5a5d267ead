import { BaseModel } from '../../app/BaseModel'
import type { ChargeConfigRow } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { uiidOf } from '../../ui/names'
import { WelfareEnum } from '../../welfare/WelfareVal'

export const BuyShopVal = { Keys: { reSetTime: 1 }, _default: { 1: 0 }, Red: { free: 70200306 } } as const

export interface WeekPack {
  readonly cfg: ChargeConfigRow
  /** number of purchases in this week */
  readonly count: number
}

/** Holds the weekly packs: charge id -> number of purchases. */
export class WeekGiftModel extends BaseModel {
  declare static readonly ins: WeekGiftModel

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(BuyShopVal._default, notify)
  }

  /** The packs that the player's VIP level shows. Sold-out ones come last. */
  get packs(): WeekPack[] {
    const rows = zq.cfg.get('Welfare').get('Weeks').values
    const shown = rows.filter(({ unlock = 0 }) => unlock <= models.RoleModel.vip)
    const packs = shown.flatMap(({ id }): WeekPack | [] => {
      const cfg = models.ChargeModel.getChargeCfg(id)
      return cfg ? { cfg, count: this.get(id) ?? 0 } : []
    })
    const isLeft = ({ cfg, count }: WeekPack) => count < (cfg.buy_time ?? 0)
    return [...packs.filter(isLeft), ...packs.filter((pack) => !isLeft(pack))]
  }

  checkWeekGiftRed(): void {
    if (GameUtils.checkOpenLimit(`${uiidOf('WelfarePage')}#${WelfareEnum.ID.WeekGiftView}`, false)) {
      const rows = zq.cfg.get('Welfare').get('Weeks').values
      const free = rows.find(({ id }) => !models.ChargeModel.getChargeCfg(id)?.money)
      zq.rd.setRdTimes(BuyShopVal.Red.free, free && !(this.get(free.id) ?? 0) ? 1 : 0)
    }
  }

  protected override checkRed(): void {
    this.checkWeekGiftRed()
  }
}
