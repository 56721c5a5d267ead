import { Ask } from '../../../proto'
import type { ChargeConfigRow } from '../../app/cfg/rows'
import { GamePkgType, GlobalVar } from '../../app/GlobalVar'
import { GmsMgr } from '../../app/GmsMgr'
import { alertRemembers } from '../../app/items/alerts'
import { GameUtils } from '../../app/items/GameUtils'
import { Currency, DadoZarAr, ZhekouQuan } from '../../app/items/GlobalConst'
import { givesVouchers } from '../../app/items/vouchers'
import { models, UIID, type Words } from '../../app/registry'
import { Request } from '../../app/requests'
import { StorageKey } from '../../app/StorageKey'
import { Tap } from '../../app/Tap'
import { zq } from '../../app/zq'
import { framework, host } from '../../framework'
import { AccountModel } from '../AccountModel'
import { ServerModel } from '../server/ServerModel'
import { inProgress, isOrdered, isSoldOut, noteOrder, withdrawOrder } from './orders'
import { OS, PlatformJudge } from './PlatformJudge'
import {
  bringsVouchers,
  couponPrice,
  isVoucherPack,
  MONEY_ONLY,
  orderPrice,
  priceText,
  voucherPrice,
  written,
} from './prices'
import { ZqNative } from './ZqNative'

/** charge rows that are bought one at a time unless the player is an SVIP */
const COUNTED = 2
/** milliseconds in which a player can pay */
const LONGEST_PAYMENT = 60_000

interface Purchase {
  readonly row: ChargeConfigRow
  readonly money: number
  readonly count: number
  /** the player has chosen it */
  readonly countGiven: boolean
  readonly boughtCount?: number
}

/** A way to pay with something that lies in the bag. */
interface Currencies {
  readonly item: number
  readonly request: number
  /** of one */
  price(row: ChargeConfigRow): number
  /** the price as the question before the payment names it */
  written(row: ChargeConfigRow, count: number): string
  accepts(row: ChargeConfigRow): boolean
}

/** @public */
export const isDqjItemID = (chargeId: number): boolean => isVoucherPack({ id: chargeId })

const VOUCHERS: Currencies = {
  item: DadoZarAr,
  request: Ask.payWithVouchers,
  price: (row) => voucherPrice(row),
  // abroad a price in money doesn't tell the number of vouchers
  written: (row, count) =>
    ZqNative.isOversea() ? written({ amount: voucherPrice(row) * count, unit: 'vouchers' }) : priceText(row, count),
  accepts: (row) => !givesVouchers(row),
}
const COUPONS: Currencies = {
  item: ZhekouQuan,
  request: Ask.payWithCoupons,
  price: (row) => couponPrice(row),
  written: (row, count) => GameUtils.localized('common.coupons', [couponPrice(row) * count]),
  accepts: (row) => !bringsVouchers(row) && row.type !== MONEY_ONLY,
}

/** The price of one charge in vouchers or coupons. */
export const priceIn = (item: number, row: ChargeConfigRow): number =>
  (item === VOUCHERS.item ? VOUCHERS : COUPONS).price(row)

/** Buys a charge with vouchers, with coupons or by the host's payment: the first way that is possible. */
export function pay(chargeId: number, count?: number, boughtCount?: number): void {
  const row = zq.cfg.get('Charge').get('ChargeConfig').get(chargeId)
  if (!row) {
    return
  }
  if (zq.guide?.logic.offers?.isUnread) {
    zq.module.toast('common.lookFirst', true)
    return
  }
  const purchase: Purchase = {
    row,
    money: row.money ?? 0,
    count: Math.max(count ?? 1, 1),
    countGiven: (count ?? 0) > 0,
    boughtCount,
  }
  buy(purchase)
}

/** Asks before a charge is ordered once more that is still on its way. */
function buy(purchase: Purchase, isSure = false): void {
  const { row } = purchase
  if (isSure || !isOrdered(row)) {
    payFor(purchase)
  } else if (inProgress().get(row.id)?.isOwed) {
    tellOfOrder()
  } else {
    ask(row.buy_time === 1 ? 'login.buyAgainOnce' : 'login.buyAgain', row, isOrdered, () => buy(purchase, true))
  }
}

function ask(question: keyof Words, row: ChargeConfigRow, isSo: typeof isOrdered, yes: () => void): void {
  const content = GameUtils.localized(question, [row.name])
  GameUtils.openAlertWin({ content, isTrue: () => isSo(row), sureObj: { func: yes } })
}

function payFor(purchase: Purchase): void {
  const { row, count } = purchase
  const currency = [VOUCHERS, COUPONS].find(
    (one) => one.accepts(row) && GameUtils.isEnoughItem(one.item, one.price(row) * count),
  )
  if (currency) {
    payWith(currency, purchase)
  } else if (offersVoucherPage(row)) {
    openVoucherPage()
  } else if (GlobalVar.pkgType === GamePkgType.DevLocal || framework.query.showGM === '1') {
    zq.proxy.test.reqGmCharge(row.id)
  } else {
    orderFromHost(purchase)
  }
}

/**
 * Sends an order to the host. If that isn't possible, the player reads why. He is asked first when he has bought it already,
 * since only the server knows whether it can be bought again.
 */
function orderFromHost(purchase: Purchase, isSure = false): void {
  const { row } = purchase
  const sdk = host()
  if (!sdk?.pay) {
    zq.module.toast('login.cannotPay', true)
  } else if (isSure || !isSoldOut(row)) {
    const order = { role: makePayParamRole(), product: makeProduct(purchase) }
    placeOrder(row.id, () => sdk.pay?.(order))
  } else {
    ask('login.hasIt', row, isSoldOut, () => orderFromHost(purchase, true))
  }
}

const tellOfOrder = (): void => zq.module.toast('login.isOrdered', true)

/** Names of the errors that `fetch` and similar functions throw when no answer comes: the order may have been heard. */
const SILENCES = ['TypeError', 'AbortError', 'TimeoutError', 'NetworkError']
const isSilence = (error: unknown): boolean => SILENCES.includes((error as Error | undefined)?.name ?? '')

/** A control that has ordered something takes no other tap until the host has answered: one tap, one order. */
export function placeOrder(charge: number, order: () => unknown): void {
  const request = new Request(0, LONGEST_PAYMENT, tellOfOrder)
  Tap.now?.add(request)
  inProgress().set(charge, request)
  // first, since this page may end here
  noteOrder(charge)
  const answer = order()
  if (answer instanceof Promise) {
    answer.then(
      () => request.settle('done'),
      (error) => {
        if (request.state === 'done') {
          // the goods have come before the host's answer
          return
        }
        const isUnknown = isSilence(error)
        request.settle(isUnknown ? 'lost' : 'refused')
        isUnknown || withdrawOrder(charge)
        zq.module.toast(isUnknown ? 'login.payUnknown' : 'login.cannotPay', true)
      },
    )
  } else {
    // its own page lies over the game
    request.settle('done')
  }
}

function payWith(currency: Currencies, purchase: Purchase): void {
  const { row, count, countGiven, money } = purchase
  if (money === 0) {
    // a price of nothing needs no question
    zq.proxy.test.req(currency.request, { id: row.id, count })
    return
  }
  const isOne = countGiven || (row.buy_time ?? 0) <= 1 || (row.type !== COUNTED && !models.RoleModel.isSVIP())
  if (!isOne) {
    chooseCount(currency, purchase)
    return
  }
  const rememberKey = StorageKey.ZhekouQuanBuy
  // a "no" that the device has kept counts as agreed, also for a host page that reads the answers
  if (alertRemembers[rememberKey] === false) {
    alertRemembers[rememberKey] = true
  }
  GameUtils.openAlertWin({
    rememberKey,
    price: couponPrice(row) * count,
    content: GameUtils.localized('common.djqbuy', currency.written(row, count)),
    sureObj: { func: () => zq.proxy.test.req(currency.request, { id: row.id, count }) },
  })
}

function chooseCount({ item }: Currencies, { row, boughtCount }: Purchase): void {
  const limit = row.buy_time ?? 0
  const bought = boughtCount ?? models.ChargeModel.getChargeData(row.id) ?? 0
  if (limit > bought) {
    zq.module.open(UIID.BuyShopWin, { cfg: row, buy_time: bought, currency: item })
  } else {
    zq.module.toast('act.jinsh', true)
  }
}

function offersVoucherPage(row: ChargeConfigRow): boolean {
  if (bringsVouchers(row) || !GlobalVar.discountFlag || row.type === MONEY_ONLY) {
    return false
  }
  const { extendInfo, open_days } = ServerModel.ins
  const mode = extendInfo?.is_jump_djq ?? 3
  const mayLeaveApp = PlatformJudge.getOS() !== OS.iOS || GlobalVar.pkgType === GamePkgType.H5Release
  return mode === 1 || (mode === 3 && mayLeaveApp) || (mode === 4 && open_days === 1)
}

function openVoucherPage(): void {
  GameUtils.openAlertWin({
    rememberKey: StorageKey.JumpDjqWin,
    content: GameUtils.localized('common.djqalert'),
    sureObj: {
      func: () => {
        GmsMgr.dispatchEvent('WelfareJumpDjq')
        zq.module.openModule(`${UIID.WelfarePage}#6#1`)
      },
    },
  })
}

export function makePayParamRole() {
  const { uid, gcid } = AccountModel.ins
  const { server } = ServerModel.ins
  const hero = models.RoleModel
  return {
    unique_id: uid,
    package_id: gcid,
    role_id: hero.role_id,
    role_name: hero.role_name,
    server_id: server.id,
    server_num: server.number,
    server_name: server.name,
    level: hero.vo.level,
    vip_level: hero.vip,
    wallet: models.BagModel.getItemCount(Currency.Velmora),
  }
}

/** Hosts show these: a row that doesn't name its goods sells one of its own name. */
const goodsOf = ({ name, goods_count = 1, goods_name = name, name_overseas = name, ...row }: ChargeConfigRow) => ({
  goods_count,
  goods_name,
  product_name_overseas: name_overseas,
  goods_count_overseas: row.goods_count_overseas ?? goods_count,
})

function makeProduct(purchase: Purchase) {
  const { row, money } = purchase
  const { isDrosselChannel } = AccountModel.ins
  const price = orderPrice(row)
  const name = isDrosselChannel ? (row.name ?? '').replace(/[0-9]/g, '') : row.name
  const prefix = ServerModel.ins.extendInfo?.pay_pre
  return {
    product_id: String(row.id),
    product_name: name,
    product_desc: name,
    price,
    ...goodsOf(row),
    ...(prefix && { iap_id: `${prefix}${isDrosselChannel ? price / 100 : money}` }),
  }
}
