import type { BaseViewComp } from '../../ui'
import type { PlaidVO } from '../PlaidVO'

/** An empty slot is called by its place. */
export const plaidName = (view: BaseViewComp, plaid: PlaidVO): string =>
  plaid.getValid() ? plaid.name : view.localized(`equip.plaid_${plaid.slot}`)
