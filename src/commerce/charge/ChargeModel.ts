import { Ask } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import type { ChargeConfigRow, ItemPair, TableOf } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { CENTS } from '../../app/items/things'
import { models, shared, UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { forgetArrived } from '../../net/host/orders'
import { uiidOf } from '../../ui/names'
import {
  type FirstShow,
  firstAwardKey,
  firstCharge,
  firstDays,
  firstShow,
  hasBoughtFirst,
  valuePacks,
} from './firstCharge'
import { ChargeKeys, purchasesKey } from './rules'

export const ChargeVal = {
  Keys: ChargeKeys,
  _default: { 10002: 0, 10006: 0 },
  Red: {},
} as const

/** [after, before]: ids of packs of a currency, and of voucher packs */
const LISTS = { 1: [0, 51], 2: [50, 100] } as const
const VOUCHERS = 2
/** dearer packs can be hidden */
const HIGH_PRICE = 648
/** types of rows whose price is in items */
const Type = { currency: 1, coupon: 2 } as const
/** link to the vouchers on the recharge tab */
const VOUCHER_SHOP = '#6#1'

type ThingPack = ChargeConfigRow & { readonly cost?: ItemPair }

/** Finds a pack with a price in items, which some servers keep in a table of their own. */
function pricedInThings(chargeId: number): ChargeConfigRow | null {
  const charges = zq.cfg.get('Charge') as unknown as TableOf<{ CurrencyConfig: ThingPack }>
  const row = charges.get('CurrencyConfig')?.get(chargeId)
  return row ? { ...row, type: Type.currency, ...(row.cost?.[1] && { currency: row.cost }) } : null
}

export interface ChargeEntry {
  readonly idx: number
  readonly cfg: ChargeConfigRow
  readonly get: number | undefined
}

/** Holds the charges (all that is sold for money), with the number of purchases of each. */
export class ChargeModel extends BaseModel {
  declare static readonly ins: ChargeModel

  /** the server was asked for all counts */
  haveFirst = false
  vipFanlyImgUrl = ''
  vipFlInfo: { readonly img?: string } | null = null

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(ChargeVal._default, notify)
  }

  override onSetMetaDatas(): void {
    forgetArrived()
  }

  private cents(key: number): number {
    return Number(this.get(key) ?? 0)
  }

  get realCharget(): number {
    return this.cents(ChargeVal.Keys.realCharge) / CENTS
  }

  get dayTotalCharge(): number {
    return this.cents(ChargeVal.Keys.dayRealRecharheMoney) / CENTS
  }

  get usedDiscount(): number {
    return this.cents(ChargeVal.Keys.usedDiscount)
  }

  get usedVoucher(): number {
    return this.cents(ChargeVal.Keys.usedVoucher)
  }

  // ---------------------------------------------------------------- charges and their state

  getChargeCfg(chargeId: number): ChargeConfigRow | null {
    return zq.cfg.get('Charge').get('ChargeConfig').get(chargeId) ?? pricedInThings(chargeId)
  }

  /** Gives how often the charge was bought in its period. */
  getChargeData(chargeId: number): number | undefined {
    return this.get(purchasesKey(chargeId))
  }

  /**
   * Tells whether the player may buy the charge. Lists pass `asksForVip = false`, since they also show charges that need a
   * higher VIP level.
   */
  checkChargeOpen(chargeId: number, asksForVip = true): boolean {
    const { adventure_limit = 0, open_day = 0, open_module, vip_limit = 0 } = this.getChargeCfg(chargeId) ?? {}
    const { isFly, open_days } = models.ServerModel
    return !(
      (adventure_limit && models.ExploreModel.guanka <= adventure_limit) ||
      (open_day && !isFly && open_days < open_day) ||
      (open_module && !GameUtils.checkOpenLimit(open_module, false)) ||
      (asksForVip && models.RoleModel.vip < vip_limit)
    )
  }

  /** 1: packs of a currency, 2: voucher packs. */
  getChargeList(kind: 1 | 2 = 1): ChargeEntry[] {
    const [after, before] = LISTS[kind]
    const isReview = shared.SdkUtils?.isOnNativeIOSReviewMode() ?? false
    const hidesDear = models.ServerModel.extendInfo?.is_hide_hp === 1
    const entries = zq.cfg
      .get('Charge')
      .get('ChargeConfig')
      .values.filter(({ id }) => id > after && id < before)
      .filter(({ tishen_show, money = 0 }) => (!tishen_show || isReview) && !(hidesDear && money > HIGH_PRICE))
      .map((cfg, at): ChargeEntry => ({ idx: at + 1, cfg, get: this.getChargeData(cfg.id) }))
    return kind === VOUCHERS ? shownVouchers(entries) : entries
  }

  // ---------------------------------------------------------------- buying

  /** Buys the charge with the currency that its row names. */
  getGiftByChargeId(chargeId: number, bought: number, amount = 1): void {
    const row = this.getChargeCfg(chargeId)
    if (!row) {
      return
    }
    const { vip_limit = 0, buy_time = 0, currency, money = 0 } = row
    if (models.RoleModel.vip < vip_limit) {
      zq.module.toast(GameUtils.localized('welfare.vipbuy', [vip_limit]))
    } else if (bought >= buy_time) {
      return
    } else if (currency) {
      this.buyWithThings(row, amount)
    } else if (money > 0) {
      shared.SdkUtils?.pay(chargeId, undefined, bought)
    } else {
      zq.proxy.activity.reqBuy(chargeId, Type.currency, amount)
    }
  }

  /** Buys the charge with items of the bag. If they don't suffice, the player is told which ones he lacks. */
  buyWithThings({ id, type, currency }: ChargeConfigRow, amount = 1): void {
    const costs = currency ? [currency] : []
    if (type === Type.currency && GameUtils.isEnoughItem(costs, true)) {
      zq.proxy.activity.reqBuy(id, Type.currency, amount)
    } else if (type === Type.coupon && GameUtils.isEnoughItem(costs)) {
      zq.proxy.test.req(Ask.payWithCoupons, { id, count: 1 })
    } else if (type === Type.coupon) {
      offerVouchers()
    }
  }

  /** Tells whether the gift of a VIP level is open, and the player can pay for it. */
  getVipGiftItemRed(level: number): boolean {
    const price = zq.cfg.get('Vip')?.get('Vip')?.get(level)?.privilege_price
    const { RoleModel } = models
    return !RoleModel.get(level) && RoleModel.vip >= level && (!price || GameUtils.isEnoughItem([price]))
  }

  // ---------------------------------------------------------------- the first charge

  checkFirstRecharge(): boolean {
    return this.get(firstCharge()) === 1
  }

  isBuyFirstRecharge(): boolean {
    return hasBoughtFirst(this)
  }

  /** The awards of all days were claimed. */
  getFirstChargeIsAll(): boolean {
    return firstDays().every(({ id }) => this.get(firstAwardKey(id)))
  }

  isBuyChaoZhiAll(): boolean {
    return valuePacks().every(({ id }) => this.get(id))
  }

  /** Gives the state of the icon of the first charge. */
  checkFirstShow(): FirstShow {
    return firstShow(this)
  }

  // ---------------------------------------------------------------- rebates

  onResVipRebateImgUrl({ img }: { img: string }): void {
    this.vipFanlyImgUrl = img
  }

  onResVipRebateImgUrl2(body: { readonly img?: string }): void {
    this.vipFlInfo = body
  }
}

/** Lists the vouchers. Some are for sale only while the server sends their price. */
function shownVouchers(entries: readonly ChargeEntry[]): ChargeEntry[] {
  const shown = models.ServerModel.getNoHidenDjqs()
  return entries
    .filter(({ cfg: { reveal, money = 0 } }) => !reveal || shown.includes(money))
    .sort((a, b) => (a.cfg.money ?? 0) - (b.cfg.money ?? 0))
}

function offerVouchers(): void {
  GameUtils.openAlertWin({
    rememberKey: StorageKey.JumpDjqWin,
    content: GameUtils.localized('common.djqalert'),
    sureObj: {
      func: () => {
        zq.gms.dispatchEvent('WelfareJumpDjq')
        zq.module.openModule(`${uiidOf('WelfarePage') || UIID.AlertWin}${VOUCHER_SHOP}`)
      },
    },
  })
}
