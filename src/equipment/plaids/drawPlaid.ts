import { CfgUtils } from '../../app/cfg/CfgUtils'
import { headOf } from '../../items/headOf'
import { BaseItem, type BaseViewComp } from '../../ui'
import type { PlaidVO } from '../PlaidVO'

/** The stone as an icon with its wearer's head, or a sign that invites to choose one. */
export function drawPlaid(
  view: BaseViewComp,
  plaid: PlaidVO | null,
  item = 'BaseItem',
  invites = 'imgAdd',
  options: object = {},
): void {
  const shown = plaid?.getValid() ?? null
  const data = shown?.clone().carry({ canClick: false, head: headOf(shown.owner), ...options }) ?? null
  view.get(item, BaseItem, { data })
  view.get(invites, shown === null)
}

/** An empty slot is called by its place. */
export const plaidName = (view: BaseViewComp, plaid: PlaidVO): string =>
  plaid.getValid() ? plaid.name : view.localized(`equip.plaid_${plaid.slot}`)

export function drawPlaidName(view: BaseViewComp, plaid: PlaidVO | null, place = 'labName'): void {
  view.updateLabel(place, { text: plaid?.name ?? '', colour: CfgUtils.getQualityColor(plaid?.quality ?? 0) })
}
