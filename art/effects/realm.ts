import { halo } from '../rig/effects/fights'
import { stormClouds, thunder, wheel } from '../rig/effects/realm'
import { twinkle } from '../rig/effects/signs'
import { emblem } from '../rig/effects/worn'
import { type Effects, of } from '../shown'

/** the hero's realm and his cultivation */
export const effects: Effects = {
  51001101: { effect: twinkle, tone: 'gold' },
  51001102: { effect: halo, tone: 'gold' },
  51001103: of('rays', 'sky'),
  51001104: of('burst', 'gold'),
  51001105: { effect: thunder, tone: 'violet' },
  51001106: of('burst', 'violet'),
  51001108: { effect: wheel, tone: 'gold' },
  51001109: { effect: stormClouds, tone: 'violet' },
  51001112: of('levelUp', 'gold'),
  51001113: of('burst', 'gold'),
  51001201: of('levelUp', 'sky'),
  51001205: { effect: halo, tone: 'gold' },
  51001206: { effect: halo, tone: 'sky' },
  51001207: { effect: halo, tone: 'violet' },
  51001208: { effect: halo, tone: 'jade' },
  51001212: { effect: emblem('flyingSword'), tone: 'gold' },
  51001213: { effect: emblem('lightning'), tone: 'sky' },
  51001214: { effect: emblem('flameViolet'), tone: 'violet' },
}
