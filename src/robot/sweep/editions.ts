// Visits the shops in each edition and compares the price on each button with the price of its order and with the vouchers
// that the world takes.

import { Ask } from '../../../proto'
import { cfg } from '../../../world/config'
import { type Player, Refusal } from '../../../world/Player'
import { GamePkgType, GlobalVar } from '../../app/GlobalVar'
import { DadoZarAr, ZhekouQuan } from '../../app/items/GlobalConst'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { HostSdk } from '../../framework/host'
import { withdrawOrder } from '../../net/host/orders'
import { ServerModel } from '../../net/server/ServerModel'
import { atHome, inGame } from '../home'
import type { Robot } from '../Robot'
import { Market, type Offer } from './market'
import { tryOut } from './sales'

interface Edition {
  readonly flags?: Partial<typeof GlobalVar>
  readonly isAbroad?: boolean
  readonly isReview?: boolean
  readonly isNative?: boolean
  /** order price and vouchers for a price of 1 on the button */
  readonly order: number
  readonly vouchers: number
  readonly unit: RegExp
}

const YUAN = /(\d+(?:[.d]\d+)?)\s*[元yr]/
const HUNDREDTHS = { order: 100, vouchers: 100, unit: YUAN } as const
const VOUCHERS = { discountFlag: true } as const

/** the order price for 1 on a button abroad */
const RATE = 2

export const editions: { readonly [name: string]: Edition } = {
  ordinary: HUNDREDTHS,
  vouchers: { ...HUNDREDTHS, flags: VOUCHERS },
  'prices in vouchers': {
    flags: { ...VOUCHERS, money2Djq: true },
    order: 1,
    vouchers: 1,
    unit: /(\d+)\s*(?:金券|j)/,
  },
  'reduced by the host': { flags: { ...VOUCHERS, sdkDiscount: true }, order: 100, vouchers: 1, unit: YUAN },
  abroad: { isAbroad: true, order: RATE, vouchers: 100 * RATE, unit: /(?:外币|h)(\d+(?:[.d]\d+)?)/ },
  'under review': { ...HUNDREDTHS, isReview: true, flags: { pkgType: GamePkgType.MiniRelease } },
  'mini-game': { ...HUNDREDTHS, flags: { pkgType: GamePkgType.MiniRelease } },
  native: { ...HUNDREDTHS, isNative: true, flags: { pkgType: GamePkgType.AndroidRelease } },
}

interface Order {
  readonly product: { readonly product_id: string; readonly price: number }
}

/** A host that takes no money: it adds the price of the order to the request, where the market records it. */
function pay(order: object): void {
  const { product_id, price } = (order as Order).product
  withdrawOrder(Number(product_id))
  zq.net.sendMsg(Ask.gmCharge, { id: Number(product_id), price } as never)
}

/** Turns the running game into that edition; returns a function that restores it. */
export function enter({ flags, isAbroad, isNative, isReview }: Edition): () => void {
  const before = { ...GlobalVar }
  const scope = globalThis as { veVedo?: HostSdk; nativeBridge?: object }
  const { veVedo, nativeBridge } = scope
  const contrast = cfg.get('Charge').get('MoneyContrast')
  const { get } = contrast
  Object.assign(GlobalVar, { pkgType: GamePkgType.H5Release, ...flags })
  scope.veVedo = { ...veVedo, pay, pkgInfo: { isReview } }
  if (isAbroad || isNative) {
    scope.nativeBridge = { os: 'Android', isOversea: isAbroad, send: () => {} }
  }
  if (isAbroad) {
    Object.assign(contrast, { get: (money: number) => ({ id: money, money_overseas: money / RATE }) })
  }
  return () => {
    Object.assign(GlobalVar, before)
    Object.assign(scope, { veVedo, nativeBridge })
    Object.assign(contrast, { get })
  }
}

/** Leaves the player without vouchers and stops the windows that sell them. */
export function makePoor(): void {
  const bag = models.BagModel
  const { getItemCount } = bag
  bag.getItemCount = (code) => ([DadoZarAr, ZhekouQuan].includes(Number(code)) ? 0 : getItemCount.call(bag, code))
  ServerModel.ins.extendInfo = { ...ServerModel.ins.extendInfo, is_jump_djq: 2 }
}

/** Returns the vouchers that the world takes for an offer; undefined if vouchers can't buy it. */
function vouchersFor(player: Player, id: number): number | undefined {
  const { world } = player
  try {
    return tryOut(player, () => {
      player.give([[DadoZarAr, 10_000_000]])
      const before = player.count(DadoZarAr)
      world.handlerOf(Ask.payWithVouchers, player)(player, { id, count: 1 })
      return before - player.count(DadoZarAr)
    })
  } catch (error) {
    if (error instanceof Refusal) {
      return undefined
    }
    throw error
  }
}

/** Returns the faults of the price on one button. */
export function checkPrice(
  edition: Edition,
  { place, words, body }: Offer,
  takenFor: (charge: number) => number | undefined = () => undefined,
): string[] {
  const { id, price } = body as { id: number; price?: number }
  if (price === undefined) {
    return []
  }
  const { name, props = [] } = cfg.get('Charge').get('ChargeConfig').get(id) ?? {}
  const says = `${place} "${name}": the button says "${words}"`
  // vouchers are sold for money, also in editions that use vouchers for all other prices
  const isForVouchers = props.some(([code]) => code === DadoZarAr)
  const found = (isForVouchers && !edition.isAbroad ? YUAN : edition.unit).exec(words)
  if (!found) {
    // a button without a number is right when the price stands beside it
    return /\d/.test(words) ? [`${says}, which is no price of this edition`] : []
  }
  const amount = Number(found[1]?.replace('d', '.'))
  const ordered = Math.round(amount * (isForVouchers && !edition.isAbroad ? 100 : edition.order))
  const taken = takenFor(id)
  return [
    ...(ordered === price ? [] : [`${says}, the order ${price}`]),
    ...(taken === undefined || taken === Math.round(amount * edition.vouchers)
      ? []
      : [`${says}, and the world takes ${taken} vouchers`]),
  ]
}

/** The home page of a package under review must not lead to any offer. */
async function findOffers(robot: Robot): Promise<string[]> {
  const offers = await new Market(robot).visitHome()
  return offers.map(({ place, words }) => `${place}: a store that reviews the game finds "${words}"`)
}

/** Returns the faults of all prices in an edition. */
export async function shopIn(name: string): Promise<string[]> {
  const edition = editions[name]
  if (!edition) {
    throw new Error(`no edition is called "${name}"`)
  }
  const leave = enter(edition)
  try {
    if (edition.isReview) {
      return await findOffers(await atHome({ hasAllEvents: true }))
    }
    const robot = await inGame({ hasAllEvents: true })
    makePoor()
    const { player } = robot.own.visitor
    const offers = await new Market(robot).visit()
    const lines = offers.flatMap((offer) => checkPrice(edition, offer, (id) => vouchersFor(player, id)))
    const priced = offers.filter(({ body }) => 'price' in body).length
    return priced > 0 ? [...new Set(lines)] : ['nothing is for sale']
  } finally {
    leave()
  }
}
