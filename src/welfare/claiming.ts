// How awards are claimed: a row's button, and where players go who have to recharge first.
import { models } from '../app/registry'
import { zq } from '../app/zq'
import type { Node } from '../engine'
import { hasView } from '../items/otherViews'
import { BtnColorType, uiidOf, XButton, type XListItem } from '../ui'
import { WelfareEnum } from './WelfareVal'

export const Claim = { pending: 0, ready: 1, claimed: 2 } as const

/** The button says what a tap does; once all is done a stamp takes its place. */
export function showClaim(cell: XListItem, state: number): void {
  const isReady = state === Claim.ready
  cell.get('btnGet', state !== Claim.claimed)
  cell.get('imgGot', state === Claim.claimed)
  cell
    .get('btnGet', XButton)
    ?.setBtnLabel(cell.localized(isReady ? 'task.reaward' : 'task.goto'))
    .setDefaultBgByType(isReady ? BtnColorType.Small_Yellow : BtnColorType.Small_Green)
    .showRed(isReady)
}

/** Ready ones first, claimed ones last. */
export const CLAIM_ORDER: readonly number[] = [Claim.ready, Claim.pending, Claim.claimed]

/** The offer of the first recharge is still open. */
export const isFirstOffered = (): boolean =>
  models.ChargeModel.checkFirstShow().showBtn &&
  !models.ChargeModel.checkFirstRecharge() &&
  hasView(uiidOf('FirstRechargePage'))

const Effect = { first: 51000333, later: 51000332 } as const

/** Calls the player to a button that leads to recharging. */
export function shineOn(node: Node | null, isLit: boolean): void {
  const effect = isFirstOffered() ? Effect.first : Effect.later
  for (const id of Object.values(Effect)) {
    node?.getChild(String(id))?.destroy()
  }
  if (node && isLit) {
    zq.display.addSkeletonNode(effect, node, { isAutoPlay: true, loop: true })
  }
}

export function goRecharge(): void {
  if (isFirstOffered()) {
    zq.module.open(uiidOf('FirstRechargePage'))
  } else {
    zq.gms.dispatchEvent('WelfareJump', WelfareEnum.ID.DayIndulgenceView)
  }
}
