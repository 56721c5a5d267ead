import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { CardModel } from '../CardModel'

/** Opens the page of a partner of the line-up who can grow. If none of them can, it opens the least grown of the others. */
export function openWhoGrows(): void {
  const plan = (code: number) => CardModel.ins.onGetCardCanUpLvByCode(code)
  const ready = CardModel.ins.getAllCards().filter(({ code }) => plan(code).canUp && plan(code).cost.length > 0)
  const [vo] = ready.sort((a, b) => plan(b.code).isBreak - plan(a.code).isBreak || a.level - b.level)
  const canFighters = ready.some(({ code }) => CardModel.ins.checkIsTeamByCode(code))
  if (vo && !canFighters && !models.RoleModel.onGetRoleCanUpLv().canUp) {
    zq.module.open(UIID.PartnerMainWin, { vo })
  } else {
    zq.module.open(UIID.PartnerPage)
  }
}
