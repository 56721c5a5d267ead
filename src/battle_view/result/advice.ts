import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { openView } from '../../ui/names'

interface Advice {
  readonly text: 'home.placeIdle' | 'home.levelUp' | 'home.improveGear'
  readonly count: number
  go(): void
}

const GEAR = 7003

/** One more level is within reach for somebody who fights. */
function canRise(): boolean {
  const { CardModel, FormModel, RoleModel } = models
  const team = FormModel.getMain().getMembers(true)
  return !!RoleModel.onGetRoleCanUpLv().canUp || team.some(({ code }) => CardModel.onGetCardCanUpLvByCode(code).canUp)
}

const leadTo = (view: 'PartnerPage' | 'EquipPage') => () => openView(view)

/** The nearest thing that helps whoever has lost: those who stand idle, then levels, then gear. */
export function adviceNow(): Advice | null {
  const { CardModel, FormModel } = models
  const [, places] = zq.cfg.get('Partner').get('Config').embattle_limit
  const placed = FormModel.getMain().getMembers(true).length
  const idle = Math.min(places, CardModel.getAllCards().length) - placed
  if (idle > 0) {
    return { text: 'home.placeIdle', count: idle, go: () => FormModel.startFormat() }
  }
  if (canRise()) {
    return { text: 'home.levelUp', count: 0, go: leadTo('PartnerPage') }
  }
  const isGearLit = (zq.rd.checkRedTimes(GEAR) ?? 0) > 0
  return isGearLit ? { text: 'home.improveGear', count: 0, go: leadTo('EquipPage') } : null
}
