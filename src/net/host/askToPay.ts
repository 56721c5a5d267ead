import { GameUtils } from '../../app/items/GameUtils'
import { waitFor } from './pay'

interface Order {
  readonly product?: { readonly product_name?: string; readonly price?: number }
}

/** Where no payment page of a host asks, the game does: nothing is bought by one tap. */
export function askToPay(order: object, yes: () => Promise<void>): void {
  const { product_name = '', price = 0 } = (order as Order).product ?? {}
  GameUtils.openAlertWin({
    content: GameUtils.localized('login.payAsk', [price / 100, product_name]),
    sureObj: { func: () => waitFor(yes()) },
  })
}
