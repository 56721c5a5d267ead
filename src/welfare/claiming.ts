// Rules for awards that players claim: their order in lists, and the button for players who have to recharge first.
import { Claim } from '../app/claims'
import { models } from '../app/registry'
import { zq } from '../app/zq'
import type { Node } from '../engine'
import { hasView } from '../items/otherViews'
import { uiidOf } from '../ui'
import { WelfareEnum } from './WelfareVal'

/** Lists show awards that are ready first, and claimed ones last. */
export const CLAIM_ORDER: readonly Claim[] = [Claim.ready, Claim.pending, Claim.claimed]

/** Whether the player can still get the award for the first recharge. */
export const isFirstOffered = (): boolean =>
  models.ChargeModel.checkFirstShow().showBtn &&
  !models.ChargeModel.checkFirstRecharge() &&
  hasView(uiidOf('FirstRechargePage'))

const Effect = { first: 51000333, later: 51000332 } as const

/** Plays an effect on a button that leads to recharging. */
export function shineOn(node: Node | null, isLit: boolean): void {
  const wanted = isFirstOffered() ? Effect.first : Effect.later
  zq.display.playOnly(isLit ? wanted : undefined, Object.values(Effect), node)
}

export function goRecharge(): void {
  if (isFirstOffered()) {
    zq.module.open(uiidOf('FirstRechargePage'))
  } else {
    zq.gms.dispatchEvent('WelfareJump', WelfareEnum.ID.DayIndulgenceView)
  }
}
