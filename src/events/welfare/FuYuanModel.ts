import { BaseModel } from '../../app/BaseModel'
import { Claim } from '../../app/claims'
import { zq } from '../../app/zq'
import type { FuyuanRow } from '../../welfare/tables'

export const FuYuanVal = { Keys: { today_money: 1003 }, _default: { 1003: 0 }, Red: { gain: 70200308 } } as const

/** Holds awards for days with a payment, which need not follow each other. */
export class FuYuanModel extends BaseModel {
  declare static readonly ins: FuYuanModel

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(FuYuanVal._default, notify)
  }

  get rows(): readonly FuyuanRow[] {
    return zq.cfg.get('Welfare').get('FuyuanCounty').values
  }

  getState(id: number): Claim {
    return this.get(id) ?? 0
  }

  getDayCount(): { count: number; totle: number } {
    return { count: this.rows.filter(({ id }) => this.getState(id) !== 0).length, totle: this.rows.length }
  }

  checkGetRed(): void {
    const isReady = this.rows.some(({ id }) => this.getState(id) === Claim.ready)
    zq.rd.setRdTimes(FuYuanVal.Red.gain, isReady ? 1 : 0)
  }

  protected override checkRed(): void {
    this.checkGetRed()
  }
}
