import { zq } from '../../app/zq'
import { isOrdered } from '../../net/host/orders'

/**
 * Tells the player that the contents of a pack can't be changed while it is on its way, and gives whether that is so: the pack
 * brings what is chosen when it arrives.
 */
export function isChoiceOrdered(chargeId: number): boolean {
  const isFixed = isOrdered({ id: chargeId })
  if (isFixed) {
    zq.module.toast('commerce.chosenIsOrdered', true)
  }
  return isFixed
}
