import { halo } from '../rig/effects/fights'
import { twinkle } from '../rig/effects/signs'
import { type Effects, of } from '../shown'

/** companions: the mark of their quality, a new one, and a new law level */
export const effects: Effects = {
  51000022: { effect: twinkle, tone: 'gold' },
  51006001: { effect: halo, tone: 'gold' },
  51000917: of('levelUp', 'gold'),
  51000920: { effect: halo, tone: 'gold' },
  51000921: of('burst', 'gold'),
}
