import { BaseModel } from '../../app/BaseModel'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import { uiidOf } from '../../ui/names'
import { isFree } from '../PackCell'
import type { LimitRow } from '../tables'
import { GiftType, isForAd } from './giftRows'

export const BuyShopVal = { Keys: { reSetTime: 1 }, _default: { 1: 0 }, Red: {} } as const

export const GiftRed = {
  day: 7020030501,
  dayFree: 702003050101,
  week: 7020030502,
  month: 7020030503,
  newMonth: 7020030506,
} as const

/** packs for VIP levels are counted elsewhere */
const SVIP_FAMILY = 2018

/** Gives the key of a part of the gift tab: daily, weekly and monthly packs, or the packs that are a must. */
export const partId = (type: number): string =>
  `${uiidOf('WelfarePage')}#${type === GiftType.mustBuy ? 101 : `5#${type}`}`

const rows = (): readonly LimitRow[] => zq.cfg.get('Welfare').get('Limit').values
const chargeOf = (id: number) => models.ChargeModel.getChargeCfg(id)
const seenKey = (id: number): string => `${StorageKey.ChaozhiMonthNewRed}#${id}`

/** Holds the daily, weekly and monthly packs: charge id -> number of purchases. */
export class BuyShopModel extends BaseModel {
  declare static readonly ins: BuyShopModel

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(BuyShopVal._default, notify)
  }

  override get<T extends number | string = number>(key: number): T {
    const isSvip = Math.floor(key / 100) === SVIP_FAMILY
    return ((isSvip ? models.SVIPShopModel.get(key) : super.get(key)) ?? 0) as T
  }

  protected override checkRed(): void {
    this.checkBuyRed()
    this.chechNewRed()
  }

  checkBuyRed(): void {
    this.checkDayGiftRed(GiftType.day, GiftRed.day)
    this.checkDayGiftRed(GiftType.week, GiftRed.week)
    this.checkDayGiftRed(GiftType.month, GiftRed.month)
  }

  /** Lights the badge while the free pack of the period can be claimed. */
  checkDayGiftRed(type: number, badge: number): void {
    const free = GameUtils.checkOpenLimit(partId(type), false)
      ? rows().find((row) => row.type === type && !isForAd(row) && isFree(chargeOf(row.id) ?? row))
      : undefined
    const lit = free && this.get(free.id) === 0 ? 1 : 0
    zq.rd.setRdTimes(type === GiftType.day ? GiftRed.dayFree : badge, lit)
  }

  /** Packs of the month that have opened since the player was here. */
  chechNewRed(): void {
    zq.rd.setRdTimes(GiftRed.newMonth, Number(rows().some((row) => this.checkNewRed2(row))))
  }

  checkNewRed2({ id, type }: LimitRow): boolean {
    const { adventure_limit, open_day, open_module, vip_limit } = chargeOf(id) ?? {}
    const hadToWait = Boolean(adventure_limit || open_day || open_module || vip_limit)
    return (
      type === GiftType.month &&
      hadToWait &&
      models.ChargeModel.checkChargeOpen(id) &&
      this.get(id) === 0 &&
      !storage.get(seenKey(id))
    )
  }

  /** Marks all new packs as seen. */
  seeNew(): void {
    for (const { id } of rows().filter((row) => this.checkNewRed2(row))) {
      storage.set(seenKey(id), '1')
    }
    this.chechNewRed()
  }
}
