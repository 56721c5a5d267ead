import type { Message } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import { DAY } from '../../app/spans'
import { zq } from '../../app/zq'
import { type FirstShow, firstAwardKey, firstCharge, firstDays, firstShow, valuePacks } from './firstCharge'

export const ChargeVal = {
  Keys: { dayRecharheMoney: 10002, dayFirstTime: 10006 },
  _default: { 10002: 0, 10006: 0 },
} as const

/** how often a charge was bought is told under its id and this */
const BOUGHT = 100_000
/** an award of the first charge waits */
export const FIRST_DUE = 702009

type Pairs = Message<'Res_First_Charge'>['ids']
const record = (pairs: Pairs) => Object.fromEntries(pairs.map(({ key, value }) => [key, value]))

/** The first charge, what it brings day by day, and the packs that follow it. */
export class FristChargeModel extends BaseModel {
  declare static readonly ins: FristChargeModel

  /** days that have begun, as the server counts them */
  firstChargeDay: number | undefined = undefined
  /** server time of the first charge; 0 before it */
  firstTime = 0

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(ChargeVal._default, notify)
  }

  /** What the server tells takes the place of all that was known. */
  tell({ ids, first_charge_award, day, first_charge_time }: Message<'Res_First_Charge'>): void {
    const awards = first_charge_award.map(({ key, value }) => ({ key: firstAwardKey(key), value }))
    this.setDatas({ ...ChargeVal._default, ...record(awards), ...record(ids) }, false)
    this.firstChargeDay = day
    this.firstTime = Number(first_charge_time)
  }

  getChargeData(chargeId: number): number | undefined {
    return this.get(chargeId + BOUGHT)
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

  /** How its icon stands. */
  checkFirstShow(): FirstShow {
    return firstShow(this)
  }

  /** Seconds until that day begins, at midnight; it counts from 1. */
  secondsTo(day: number): number {
    const midnight = new Date(this.firstTime * 1000).setHours(0, 0, 0, 0) / 1000
    return midnight + (day - 1) * DAY - zq.timer.getServerTime()
  }

  private isDue(day: number): boolean {
    return this.firstTime > 0 && this.secondsTo(day) < 0 && !this.isClaimed(day)
  }

  /** Place of the first day whose award waits; 0 also when none does. @public */
  canFirstReward(): number {
    const due = this.get(firstCharge()) ? firstDays().findIndex(({ id }) => this.isDue(id)) : 0
    return Math.max(0, due)
  }

  /** The award of some day waits, be it the first. */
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
