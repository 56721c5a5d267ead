import { type Price, type Priced, priceOf, written } from '../../net/host/prices'

/** A price of the ordinary edition; the picture font of buttons writes "y" or "r" for its unit. */
const PRICE = /￥(\d+)|(?<![\d.dp])(\d+)(元|[yr](?![a-z]))/

export interface PricedText {
  text: string
  isDiscounted: boolean
}

/** As the picture font of buttons writes it, with the letter d for the decimal point. */
function inPictures({ amount, unit }: Price, letter: string): string {
  const digits = String(amount).replace('.', 'd')
  return { money: `${digits}${letter}`, vouchers: `${digits}j`, abroad: `h${digits}` }[unit]
}

/** The price of a charge, in picture digits. */
export const priceDigits = (row: Priced): string => inPictures(priceOf(row), 'r')

/** As the golden figures of buttons write it; the button itself writes it anew for other editions. */
export const goldenPrice = (money = 0): string => `${money}r`

/** The price within a text as the player's edition writes it; always from the original words. */
export function pricedText(text: string): PricedText {
  const [given = '', marked, amount = marked, unit = ''] = PRICE.exec(text) ?? []
  if (!amount) {
    return { text, isDiscounted: false }
  }
  const price = priceOf({ money: Number(amount) })
  if (price.unit === 'money' && price.amount === Number(amount)) {
    return { text, isDiscounted: false }
  }
  const isMarked = marked !== undefined && price.unit === 'money'
  const shown = /[yr]/.test(unit) ? inPictures(price, unit) : isMarked ? `￥${price.amount}` : written(price)
  return { text: text.replace(given, shown), isDiscounted: true }
}
