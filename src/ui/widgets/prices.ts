import { GlobalVar } from '../../app/GlobalVar'
import { localized } from '../../app/items/texts'
import { zq } from '../../app/zq'
import { nativeBridge } from '../../net/host/nativeBridge'

const MONEY = /￥|\d+(元|y|r)/
const VOUCHERS = /金券|\d+j/

export interface PricedText {
  text: string
  isDiscounted: boolean
}

/** What an amount of money is worth overseas. */
function overseas(money: number): number {
  return zq.cfg.get('Charge')?.get('MoneyContrast')?.get(money)?.money_overseas ?? money
}

/** The picture font of buttons draws the decimal point with the letter d. */
function forButtonFont(text: string): string {
  return /[yr]/.test(text) ? text.replace('.', 'd') : text
}

/** As the golden figures of buttons write it. */
export const goldenPrice = (money = 0): string => `${money}${GlobalVar.money2Djq ? 'j' : 'r'}`

/** A price as the discount, voucher and overseas editions write it; always from the original words. */
export function pricedText(text: string): PricedText {
  const { discountFlag, sdkDiscount, money2Djq } = GlobalVar
  const isOverseas = nativeBridge()?.isOversea === true
  const amount = Number(/\d+/.exec(text)?.[0] ?? 0)
  if (!discountFlag || sdkDiscount) {
    return { text, isDiscounted: false }
  }
  if (MONEY.test(text)) {
    const priced = money2Djq
      ? localized('common.vouchers', [isOverseas ? overseas(amount) : amount])
      : text.replace(/\d+/, String(amount / 100))
    return { text: forButtonFont(priced), isDiscounted: true }
  }
  if (isOverseas && VOUCHERS.test(text)) {
    return { text: forButtonFont(text.replace(/\d+/, String(overseas(amount)))), isDiscounted: true }
  }
  return { text, isDiscounted: false }
}
