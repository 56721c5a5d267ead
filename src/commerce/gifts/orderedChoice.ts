import { zq } from '../../app/zq'
import { isOrdered } from '../../net/host/orders'

/** Tells a player who changes his choice for a pack that a payment on its way still brings the former one. */
export function tellOrderedChoice(chargeId: number): void {
  if (isOrdered({ id: chargeId })) {
    zq.module.toast('commerce.chosenIsOrdered', true)
  }
}
