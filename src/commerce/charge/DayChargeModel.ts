import { BaseModel } from '../../app/BaseModel'
import type { ModuleRecord } from '../../app/BaseModuleData'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { isFree } from '../PackCell'
import { FIRST_GIFTS, purchasesKey } from './rules'

export const DayChargeVal = { Keys: {}, _default: {}, Red: { can_buy: 70200504 } } as const

/** Holds the daily purchases of gifts that are offered for a limited time. */
export class DayChargeModel extends BaseModel {
  declare static readonly ins: DayChargeModel

  /** Clears the data when the record is empty, since nothing was bought then. */
  override onSetMetaDatas(_keys: readonly number[], record: ModuleRecord): void {
    if (Object.keys(record).length === 0) {
      this.clearData()
    }
  }

  getChargeData(chargeId: number): number {
    return this.get(purchasesKey(chargeId)) ?? 0
  }

  /** Lights the badge while a free gift can be claimed. */
  checkXianShiRed(): void {
    const gifts = zq.cfg.get('Rankingact').get('GiftAct')?.get(FIRST_GIFTS)?.values ?? []
    const waits = (id: number) => isFree(models.ChargeModel.getChargeCfg(id) ?? { id }) && this.getChargeData(id) === 0
    const isWaiting =
      models.RankingModel.getDaBiaoActInfo('GiftConfig', FIRST_GIFTS) &&
      gifts.some(({ recharge_id }) => waits(recharge_id))
    zq.rd.setRdTimes(DayChargeVal.Red.can_buy, Number(isWaiting))
  }

  protected override checkRed(): void {
    this.checkXianShiRed()
  }
}
