import { models } from '../../../app/registry'
import type { FundRow } from '../../sales/CashFundModel'
import { YunActModel } from '../../YunActModel'

export const Yunying62Val = { Keys: { schedule: 1 }, _default: { 1: 0 }, Red: {} } as const
export const FundDay = { claimed: 0, locked: 1, pending: 2, claimable: 3 } as const

/** Holds a fund, which is bought once and has an award for each day of the event. */
export class Yunying62Model extends YunActModel {
  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(Yunying62Val._default, notify)
  }

  get rows(): readonly FundRow[] {
    return this.getCfg()?.get('Fund')?.values ?? []
  }

  get chargeId(): number {
    return this.getCfg()?.get('Config')?.recharge_id ?? 0
  }

  /** The last claimed day. */
  get schedule(): number {
    return this.get(Yunying62Val.Keys.schedule) ?? 0
  }

  /** Tells whether the fund is bought. */
  checkLock(): boolean {
    const { buy_time = 0 } = models.ChargeModel.getChargeCfg(this.chargeId) ?? {}
    return (this.get(this.chargeId) ?? 0) >= buy_time
  }

  /** Gives the `FundDay` state of a day. */
  getState(day: number): number {
    if (!this.checkLock()) {
      return FundDay.locked
    }
    if (this.schedule >= day) {
      return FundDay.claimed
    }
    const days = models.YunModel.getActOpenData(this.type)?.act_open_days ?? 0
    return days >= day ? FundDay.claimable : FundDay.pending
  }
}
