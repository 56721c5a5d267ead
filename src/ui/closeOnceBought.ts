import { models } from '../app/registry'
import type { BaseWinComp } from './views/BaseWinComp'

/** Closes the window of an offer when the player has bought it, also elsewhere. */
export function closeOnceBought(window: BaseWinComp, charge: number): void {
  const count = () => models.ChargeModel.getChargeData(charge) ?? 0
  const before = count()
  window.keepDrawn(() => {
    if (count() > before) {
      window.close()
    }
  })
}
