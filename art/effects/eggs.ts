import { halo } from '../rig/effects/fights'
import { twinkle } from '../rig/effects/signs'
import { backPicture, emblem } from '../rig/effects/worn'
import { type Effects, of } from '../shown'

const PLAIN_EGG = 20_115_001

/** eggs: those of the home page, a breaking one, the chosen kind, and a score that arrives */
export const effects: Effects = {
  51001002: { effect: emblem(backPicture(PLAIN_EGG, 120), 120), tone: 'jade' },
  51001024: of('burst', 'gold'),
  51001033: of('burst', 'jade'),
  51001059: of('burst', 'sky'),
  51009101: { effect: halo, tone: 'gold' },
  51009102: of('burst', 'gold'),
  51009104: { effect: twinkle, tone: 'gold' },
  51009106: of('burst', 'gold'),
  50101003: of('levelUp', 'gold'),
}
