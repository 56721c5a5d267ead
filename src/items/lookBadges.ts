import { CfgUtils } from '../app/cfg/CfgUtils'
import { SystemType } from '../app/items/GameEnum'
import { shared } from '../app/registry'
import { zq } from '../app/zq'
import { BagVal } from './BagVal'
import type { ItemVO, MappedVO } from './ItemVO'
import type { PropVO } from './PropVO'

const { Red } = BagVal

/** kind of look -> the badges that tell of a star it can gain */
const BADGES: { readonly [kind: number]: () => readonly (number | undefined)[] } = {
  [SystemType.CardSkin]: () => [Red.outStars_CardSkin],
  [SystemType.Image]: () => [Red.outStars_RoleSkin, shared.RoleVal?.Red.skin_star],
  [SystemType.Rider]: () => [Red.outStars_Rider, shared.RoleVal?.Red.rider_star],
  [SystemType.BackDecoration]: () => [Red.outStars_Wing, shared.RoleVal?.Red.backDecoration_star],
}

/** Whether the code is that of a look which can gain stars. */
export const isLook = (code: number | undefined): boolean => !!code && !!BADGES[CfgUtils.getCodeType(code)]

/** Tells whether further items of the look also renew its time. */
export const isRenewable = (look: PropVO): boolean => ((look.cfg as { readonly day?: number } | null)?.day ?? 0) > 0

/** Tells whether badges lead to the look's next star. The player alone decides on stars that cost further days of the look. */
export const isStarDue = (look: MappedVO | null): boolean =>
  typeof look?.canUpStar === 'function' && !isRenewable(look) && !!look.canUpStar()

/** Lights the badges of looks for which the bag has enough items for a further star. */
export function checkOutStars(items: readonly ItemVO[]): void {
  const ready = new Set<number>()
  for (const item of items) {
    const kind = CfgUtils.getCodeType(item.cfg?.image ?? 0)
    if (BADGES[kind] && !ready.has(kind) && isStarDue(item.getMappingVO())) {
      ready.add(kind)
    }
  }
  for (const [kind, badges] of Object.entries(BADGES)) {
    for (const badge of badges()) {
      if (badge) {
        zq.rd.setRdTimes(badge, ready.has(Number(kind)) ? 1 : 0)
      }
    }
  }
}
