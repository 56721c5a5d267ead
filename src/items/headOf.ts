import { CfgUtils } from '../app/cfg/CfgUtils'
import { SystemType } from '../app/items/GameEnum'
import { models } from '../app/registry'

const FRAME = 'common1#player1_kuang'

/** The holder of a thing: a unit, or other gear. */
export interface Holder {
  readonly code: number
  readonly icon?: string
  readonly owner?: unknown
}

/** The data of the holder for the head widget; a holder that is no unit has its own picture. */
export function headOf(holder: Holder | null | undefined): object | null {
  if (!holder?.code) {
    return null
  }
  const looks = { defaultHeadFrame: FRAME, hideRefineLv: false }
  switch (CfgUtils.getCodeType(holder.code)) {
    case SystemType.Role:
      return { ...looks, head: models.RoleModel.head }
    case SystemType.Development:
    case SystemType.DevelopmentPartner:
      return { ...looks, head: CfgUtils.getCfgByCode<{ readonly head_id?: number }>(holder.code)?.head_id }
    default:
      return { ...looks, icon: holder.icon }
  }
}
