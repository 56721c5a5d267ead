import type { BaseViewComp } from '../../ui'
import type { PlaidVO } from '../PlaidVO'

/** Gives the name of a stone, or of the slot if it is empty. */
export const plaidName = (view: BaseViewComp, plaid: PlaidVO): string =>
  plaid.getValid() ? plaid.name : view.localized(`equip.plaid_${plaid.slot}`)
