import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { withdrawOrder } from './orders'
import { placeOrder } from './pay'
import { priceText } from './prices'

interface Order {
  readonly product?: { readonly product_id?: string; readonly product_name?: string }
}

/** Where no payment page of a host asks, the game does: nothing is bought by one tap. */
export function askToPay(order: object, yes: () => Promise<void>): void {
  const { product_id, product_name = '' } = (order as Order).product ?? {}
  const charge = Number(product_id)
  const row = zq.cfg.get('Charge').get('ChargeConfig').get(charge)
  // so far nothing is ordered
  withdrawOrder(charge)
  GameUtils.openAlertWin({
    content: GameUtils.localized('login.payAsk', [priceText(row ?? {}), product_name]),
    sureObj: { func: () => placeOrder(charge, yes) },
  })
}
