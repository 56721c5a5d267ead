import { models } from '../app/registry'
import type { BaseWinComp } from './views/BaseWinComp'

/** Wherever it was paid for: once he has it, there is nothing left to offer. */
export function closeOnceBought(window: BaseWinComp, charge: number): void {
  const count = () => models.ChargeModel.getChargeData(charge) ?? 0
  const before = count()
  window.keepDrawn(() => {
    if (count() > before) {
      window.close()
    }
  })
}
