import { GameUtils } from '../../app/items/GameUtils'
import { withdrawOrder } from './orders'
import { placeOrder } from './pay'

interface Order {
  readonly product?: { readonly product_id?: string; readonly product_name?: string; readonly price?: number }
}

/** Where no payment page of a host asks, the game does: nothing is bought by one tap. */
export function askToPay(order: object, yes: () => Promise<void>): void {
  const { product_id, product_name = '', price = 0 } = (order as Order).product ?? {}
  const charge = Number(product_id)
  // so far nothing is ordered
  withdrawOrder(charge)
  GameUtils.openAlertWin({
    content: GameUtils.localized('login.payAsk', [price / 100, product_name]),
    sureObj: { func: () => placeOrder(charge, yes) },
  })
}
