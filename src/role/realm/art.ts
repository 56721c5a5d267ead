import type { BaseViewComp } from '../../ui'
import type { RoleVO } from '../RoleVO'

/** The land of the hero's realm, with clouds at both sides. */
export function drawRealmArt(view: BaseViewComp, hero: RoleVO): void {
  const art = hero.getRefiningBreakCfg()?.asstes_id ?? 0
  view.updateImg('imgRealm', `picture@realm/img_jinjie_${art}`, false)
  view.updateImg('imgLeft', `picture@realm/dec_jinjie_l${art}`, false)
  view.updateImg('imgRight', `picture@realm/dec_jinjie_r${art}`, false)
}
