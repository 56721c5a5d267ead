import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { openOther } from '../../items/otherViews'
import { RoleVO } from '../../role/RoleVO'
import { CardVO } from '../CardVO'
import { isWhole, type Unit } from '../cells/unitOptions'

/** Opens the editor of the main line-up. */
export const openLineUp = (): void => models.FormModel.startFormat()

/** The effect of a tap on a unit of the page. */
export function openUnit(vo: Unit): void {
  if (vo instanceof RoleVO) {
    openOther('RoleInfoWin')
  } else if (vo instanceof CardVO) {
    zq.module.open(UIID.PartnerMainWin, { vo })
  } else if (isWhole(vo)) {
    zq.proxy.bag.Res_Debris_Synthesis(vo.code)
  } else {
    zq.display.openTips(vo)
  }
}
