import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { CardRed } from '../../partners/CardRed'

interface Advice {
  readonly text: 'home.placeIdle' | 'home.levelUp'
  readonly count: number
  go(): void
}

/** The nearest thing that helps whoever has lost: those who stand idle, then what his purse still pays for. */
export function adviceNow(): Advice | null {
  const { CardModel, FormModel } = models
  const [, places] = zq.cfg.get('Partner').get('Config').embattle_limit
  const placed = FormModel.getMain().getMembers(true).length
  const idle = Math.min(places, CardModel.getAllCards().length) - placed
  if (idle > 0) {
    return { text: 'home.placeIdle', count: idle, go: () => FormModel.startFormat() }
  }
  const canRise = (zq.rd.checkRedTimes(CardRed.levelUp) ?? 0) > 0
  return canRise ? { text: 'home.levelUp', count: 0, go: () => void zq.module.openModule('PartnerPage') } : null
}
