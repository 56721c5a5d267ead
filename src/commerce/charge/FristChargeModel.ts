import type { Message } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import { DAY } from '../../app/spans'
import { zq } from '../../app/zq'
import { type FirstShow, firstAwardKey, firstCharge, firstDays, firstShow, valuePacks } from './firstCharge'
import { ChargeKeys, purchasesKey } from './rules'

export const ChargeVal = {
  Keys: ChargeKeys,
  _default: { 10002: 0, 10006: 0 },
} as const

/** badge while an award of the first charge can be claimed */
export const FIRST_DUE = 702009

type Pairs = Message<'Res_First_Charge'>['ids']
const record = (pairs: Pairs) => Object.fromEntries(pairs.map(({ key, value }) => [key, value]))

/** Holds the first charge, its award for each day, and the packs that follow. */
export class FristChargeModel extends BaseModel {
  declare static readonly ins: FristChargeModel

  /** number of days that have begun, as the server counts */
  firstChargeDay: number | undefined = undefined
  /** server time of the first charge; 0 without one */
  firstTime = 0

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(ChargeVal._default, notify)
  }

  /** Replaces all data with the message of the server. */
  tell({ ids, first_charge_award, day, first_charge_time }: Message<'Res_First_Charge'>): void {
    const awards = first_charge_award.map(({ key, value }) => ({ key: firstAwardKey(key), value }))
    this.setDatas({ ...ChargeVal._default, ...record(awards), ...record(ids) }, false)
    this.firstChargeDay = day
    this.firstTime = Number(first_charge_time)
  }

  getChargeData(chargeId: number): number | undefined {
    return this.get(purchasesKey(chargeId))
  }

  checkFirstRecharge(): boolean {
    return this.get(firstCharge()) === 1
  }

  isClaimed(day: number): boolean {
    return Boolean(this.get(firstAwardKey(day)))
  }

  getFirstChargeIsAll(): boolean {
    return firstDays().every(({ id }) => this.isClaimed(id))
  }

  isBuyChaoZhiAll(): boolean {
    return valuePacks().every(({ id }) => this.get(id))
  }

  /** Gives the state of the icon of the first charge. */
  checkFirstShow(): FirstShow {
    return firstShow(this)
  }

  /** Gives the seconds until a day begins, at midnight. Days count from 1. */
  secondsTo(day: number): number {
    const midnight = new Date(this.firstTime * 1000).setHours(0, 0, 0, 0) / 1000
    return midnight + (day - 1) * DAY - zq.timer.getServerTime()
  }

  private isDue(day: number): boolean {
    return this.firstTime > 0 && this.secondsTo(day) < 0 && !this.isClaimed(day)
  }

  /** Gives the place of the first day whose award can be claimed, or 0 if there is none. @public */
  canFirstReward(): number {
    const due = this.get(firstCharge()) ? firstDays().findIndex(({ id }) => this.isDue(id)) : 0
    return Math.max(0, due)
  }

  /** Tells whether the award of any day can be claimed. */
  get hasDue(): boolean {
    return !!this.get(firstCharge()) && firstDays().some(({ id }) => this.isDue(id))
  }

  canFirstByDay(place: number): boolean {
    return this.isDue(place + 1)
  }

  protected override checkRed(): void {
    zq.rd.setRdTimes(FIRST_DUE, Number(this.hasDue))
  }
}
