import { models } from '../../../app/registry'
import type { FundRow } from '../../sales/CashFundModel'
import { YunActModel } from '../../YunActModel'

export const Yunying62Val = { Keys: { schedule: 1 }, _default: { 1: 0 }, Red: {} } as const
export enum FundDayState {
  claimed = 0,
  locked = 1,
  pending = 2,
  ready = 3,
}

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

  getState(day: number): FundDayState {
    if (!this.checkLock()) {
      return FundDayState.locked
    }
    if (this.schedule >= day) {
      return FundDayState.claimed
    }
    const days = models.YunModel.getActOpenData(this.type)?.act_open_days ?? 0
    return days >= day ? FundDayState.ready : FundDayState.pending
  }
}
