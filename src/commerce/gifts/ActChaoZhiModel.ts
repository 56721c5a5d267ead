import { BaseModel } from '../../app/BaseModel'
import type { ChargeConfigRow } from '../../app/cfg/rows'
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import type { MustBuyRow } from '../tables'
import { ActChaoZhiVal } from './mustBuy'

export { ActChaoZhiVal }
export const ActChaoZhiRed = { day: 7020030504, vip: 7020030505 } as const

const { Keys } = ActChaoZhiVal
const SEEN = '1'

const chargeOf = (id: number): ChargeConfigRow | null => models.ChargeModel.getChargeCfg(id)
const isWithinVip = ({ cid }: MustBuyRow): boolean => (chargeOf(cid)?.vip_limit ?? 0) <= models.RoleModel.vip

/**
 * Holds the packs that are a must. They are offered in rounds of several days, and each day has packs of its own. Charge id ->
 * number of purchases.
 */
export class ActChaoZhiModel extends BaseModel {
  declare static readonly ins: ActChaoZhiModel

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(ActChaoZhiVal._default, notify)
  }

  get round(): number {
    return this.get(Keys.round) ?? 0
  }

  /** the last day that has begun */
  get day(): number {
    return this.get(Keys.day) ?? 0
  }

  get isOpen(): boolean {
    return this.get(Keys.open) === 1
  }

  get endTime(): number {
    return this.get(Keys.end_time) ?? 0
  }

  getCount(chargeId: number): number {
    return this.get(chargeId) ?? 0
  }

  /** The packs of the round, in the order of the list. */
  get rows(): readonly MustBuyRow[] | undefined {
    const rows = zq.cfg.get('Welfare').get('Mustbuy')?.get(this.round)?.values
    return rows && [...rows].sort((a, b) => (a.order ?? 0) - (b.order ?? 0))
  }

  /** Days of this round, in the order of the sheet. */
  private get days(): readonly number[] | undefined {
    const rows = zq.cfg.get('Welfare').get('Mustbuy')?.get(this.round)?.values
    return rows && [...new Set(rows.map(({ day }) => day))]
  }

  private ofDay(day: number): readonly MustBuyRow[] {
    const rows = zq.cfg.get('Welfare').get('Mustbuy')?.get(this.round)?.values ?? []
    return rows.filter((row) => row.day === day)
  }

  /** Tells whether all packs are bought that the player's VIP level allows. */
  isAllBuy(rows: readonly MustBuyRow[]): boolean {
    return rows.filter(isWithinVip).every(({ cid }) => this.getCount(cid) > 0)
  }

  getCfgVipByDay(day: number): readonly MustBuyRow[] {
    return this.ofDay(day).filter((row) => chargeOf(row.cid)?.vip_limit !== undefined && isWithinVip(row))
  }

  getCfgByDayFirst(day: number): MustBuyRow | undefined {
    return this.ofDay(day)[0]
  }

  // ---------------------------------------------------------------- packs that the player has not seen

  /** The numbers of rounds repeat, the ends of rounds don't. */
  private dayKey(day: number): string {
    return `${StorageKey.ChaozhiDayOneRed}#${this.round}#${this.endTime}#${day}`
  }

  seeDay(day: number): void {
    storage.set(this.dayKey(day), SEEN)
  }

  seeVipPacks(day: number): void {
    for (const { cid } of this.getCfgVipByDay(day)) {
      if (this.checkVipOneRed(cid)) {
        storage.set(`${StorageKey.ChaozhiVipOneRed}#${cid}`, SEEN)
      }
    }
  }

  private isReached(day: number): boolean {
    return this.isOpen && this.day >= day
  }

  /** Tells whether a pack for the player's VIP level is neither bought nor seen. */
  checkVipOneRed(chargeId: number): boolean {
    const level = chargeOf(chargeId)?.vip_limit ?? 0
    const isForHim = level > 0 && level <= models.RoleModel.vip
    return isForHim && this.getCount(chargeId) === 0 && !storage.get(`${StorageKey.ChaozhiVipOneRed}#${chargeId}`)
  }

  checkVipRedByDay(day: number): boolean {
    return this.isReached(day) && this.getCfgVipByDay(day).some(({ cid }) => this.checkVipOneRed(cid))
  }

  checkDayOneRed(day: number): boolean {
    const first = this.getCfgByDayFirst(day)
    return !!first && this.isReached(day) && this.getCount(first.cid) === 0 && !storage.get(this.dayKey(day))
  }

  protected override checkRed(): void {
    this.checkDayRed()
    this.checkVipRed()
  }

  checkDayRed(): void {
    this.light(ActChaoZhiRed.day, (day) => this.checkDayOneRed(day))
  }

  checkVipRed(): void {
    this.light(ActChaoZhiRed.vip, (day) => this.checkVipRedByDay(day))
  }

  private light(badge: number, isNew: (day: number) => boolean): void {
    const { days } = this
    if (days) {
      zq.rd.setRdTimes(badge, Number(days.some(isNew)))
    }
  }
}
