import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { FormationVibesVO } from '../../formations/FormationVibesVO'
import type { Holder } from '../../items/headOf'
import type { CardVO } from '../../partners/CardVO'
import { TreasuredVO } from '../TreasuredVO'
import type { TreasureVO } from '../TreasureVO'
import { twinOf } from '../twins'

type Partner = CardVO | null | undefined

/** The line-up that lends its members artifacts instead of letting them wear their own. */
export function lenderOf(partner: Partner): FormationVibesVO | null {
  const team: object | null | undefined = partner?.getOwner()
  return team && 'setPartnerWearTreasure' in team ? (team as FormationVibesVO) : null
}

/** It can be put on that partner, or taken off: relics are not lent. */
export const isWearable = (treasure: TreasureVO, partner: Partner): boolean =>
  !treasure.isCost && (treasure instanceof TreasuredVO || lenderOf(partner) === null)

/** The wearer of the treasure, as that partner sees it. */
export function wearerOf(treasure: TreasureVO, partner: Partner): Holder | null {
  const lender = lenderOf(partner)
  return lender && treasure instanceof TreasuredVO ? lender.getTreasureOwner(treasure) : treasure.owner
}

export const isWornBy = (treasure: TreasureVO, partner: CardVO): boolean =>
  wearerOf(treasure, partner)?.code === partner.code

/** Puts the treasure on the partner, or takes it off; asks before it leaves another one. True when it is done at once. */
export function toggleWear(treasure: TreasureVO, partner: CardVO): boolean {
  const twin = twinOf(treasure)
  const lender = lenderOf(partner)
  if (lender) {
    return lend(lender, treasure, partner)
  }
  if (isWornBy(treasure, partner)) {
    twin.takeOff(partner)
  } else if (treasure.owner) {
    zq.module.open(UIID[twin.views.move], { vo: treasure, other: { curPartner: partner } })
  } else {
    twin.putOn(partner, treasure)
  }
  return false
}

/** Only the line-up changes, and the server hears nothing of it. */
function lend(lender: FormationVibesVO, treasure: TreasureVO, partner: CardVO): boolean {
  const hasChanged = lender.setPartnerWearTreasure(partner, isWornBy(treasure, partner) ? null : treasure.uid)
  if (hasChanged) {
    models.FormModel.notifyUpdate(lender.code)
    zq.gms.dispatchEvent('PartnerEquipUpdate', { code: partner.code })
  }
  return hasChanged
}
