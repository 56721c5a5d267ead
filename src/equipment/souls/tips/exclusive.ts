import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import type { BaseViewComp } from '../../../ui'
import type { FlameVO } from '../../FlameVO'

const ACTIVE = '8aff92'
const INACTIVE = 'd4b289'

/** Names the only partner who can use a flame; empty if all partners can. */
export const onlyFor = (partner = 0): string =>
  partner > 0 ? GameUtils.localized('equip.onlyFor', [CfgUtils.getCfgByCode(partner)?.name ?? '']) : ''

/** Shows the only partner who can use the flame, and whether he wears it. */
export function drawExclusive(view: BaseViewComp, flame: FlameVO | null): void {
  const partner = flame?.cfg?.partner_id ?? 0
  view.setShown('exclusiveNode', partner > 0)
  if (partner > 0) {
    const isActive = flame?.owner?.owner?.code === partner
    const state = view.localized(isActive ? 'equip.yijihuo' : 'equip.weijihuo')
    const name = CfgUtils.getCfgByCode(partner)?.name ?? ''
    view.updateRichText(
      'richExclusive',
      view.localized('equip.jinengxianding', [name, isActive ? ACTIVE : INACTIVE, state]),
    )
  }
}
