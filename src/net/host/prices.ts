import type { CfgCache } from '../../app/cfg/CfgCache'
import type { ChargeConfigRow } from '../../app/cfg/rows'
import { GlobalVar } from '../../app/GlobalVar'
import { localized } from '../../app/items/texts'
import { givesVouchers } from '../../app/items/vouchers'
import { zq } from '../../app/zq'
import { AccountModel } from '../AccountModel'
import { nativeBridge } from './nativeBridge'

/** The fields of a charge that decide its price. */
export type Priced = Partial<Pick<ChargeConfigRow, 'id' | 'money' | 'type' | 'props'>>

/** charge rows that only money buys, besides the voucher packs */
export const MONEY_ONLY = 3
const HUNDREDTHS = 100

export const isVoucherPack = ({ id = 0 }: Priced): boolean => id > 50 && id < 100

/** Vouchers can't pay for vouchers, nor are these reduced: otherwise vouchers would multiply. */
export const bringsVouchers = (row: Priced): boolean => isVoucherPack(row) || givesVouchers(row)

const isAbroad = (): boolean => nativeBridge()?.isOversea === true

/** The host reduces prices to a hundredth by itself, so the game doesn't. */
const isReducedByHost = (): boolean => GlobalVar.sdkDiscount && !AccountModel.ins.isDrosselChannel

/** The voucher edition sells at a hundredth of the price, except for vouchers and rows that only money buys. */
const isWhole = (row: Priced): boolean => !GlobalVar.discountFlag || bringsVouchers(row) || row.type === MONEY_ONLY

/** The price of a row in yuan, or abroad the price that the tables name for it. */
function moneyOf({ money = 0 }: Priced, tables: CfgCache): number {
  return (isAbroad() && tables.get('Charge').get('MoneyContrast').get(money)?.money_overseas) || money
}

/** Vouchers for one. They are worth the same in all editions, since packs give the same number of them in each. */
export const voucherPrice = (row: Priced): number => (row.money ?? 0) * (isWhole(row) ? HUNDREDTHS : 1)

/**
 * Coupons for one, in whole coupons, also where only money is taken: a player who is paid back gets as many. The game server
 * takes them by the same function, from tables of its own. In the voucher edition a coupon is worth a single voucher.
 */
export const couponPrice = (row: Priced, tables = zq.cfg): number =>
  Math.ceil(moneyOf(row, tables)) * (GlobalVar.discountFlag && isWhole(row) ? HUNDREDTHS : 1)

/** The price in an order: in hundredths, abroad in whole units but for rows that only money buys. */
export function orderPrice(row: Priced): number {
  const { money = 0, type } = row
  if (isAbroad()) {
    return type === MONEY_ONLY ? HUNDREDTHS * money : money
  }
  const isRaised = GlobalVar.discountFlag && isReducedByHost()
  return money * (isWhole(row) ? HUNDREDTHS : 1) * (isRaised ? HUNDREDTHS : 1)
}

// ---------------------------------------------------------------- recharging

/** VIP experience for each yuan of a recharge. */
export const VIP_EXPERIENCE = 10

/**
 * An amount of recharging as the player counts it: in yuan, or abroad in VIP experience, since the prices there have no fixed
 * rate to yuan.
 */
export const recharged = (yuan: number): number => (isAbroad() ? VIP_EXPERIENCE * yuan : yuan)

/** A text about recharging, with the amounts that `recharged` gives. */
export const rechargeText = (text: string): string =>
  isAbroad()
    ? text
        // experience takes more digits than yuan
        .replace('累计充值', '累充')
        .replace(/每充值[1一]元，得(10|十)点/, localized('common.rechargeBrings'))
        .replace(/(\d+)元/g, (_, yuan) => localized('common.vipExperience', [recharged(Number(yuan))]))
    : text

// ---------------------------------------------------------------- texts of prices

/** The texts of prices, by the player's means of payment. */
const WORDS = { money: 'common.yuan1', vouchers: 'common.vouchers', abroad: 'yunying.jj' } as const

export interface Price {
  readonly amount: number
  readonly unit: keyof typeof WORDS
}

/** The price of a charge as buttons and questions show it. */
export function priceOf(row: Priced, count = 1): Price {
  const { discountFlag, money2Djq } = GlobalVar
  if (discountFlag && money2Djq && !isReducedByHost() && !bringsVouchers(row)) {
    return { amount: voucherPrice(row) * count, unit: 'vouchers' }
  }
  return isAbroad()
    ? { amount: Math.round(moneyOf(row, zq.cfg) * count * HUNDREDTHS) / HUNDREDTHS, unit: 'abroad' }
    : { amount: (orderPrice(row) * count) / HUNDREDTHS, unit: 'money' }
}

export const written = ({ amount, unit }: Price): string => localized(WORDS[unit], [amount])

export const priceText = (row: Priced, count?: number): string => written(priceOf(row, count))
