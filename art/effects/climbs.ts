import { twinkle } from '../rig/effects/signs'
import type { Effects } from '../shown'

/** climbs: lights around the tower and the tree, and their boxes */
export const effects: Effects = {
  51004101: { effect: twinkle, tone: 'gold' },
  51004103: { effect: twinkle, tone: 'sky' },
  51004104: { effect: twinkle, tone: 'gold' },
  51030101: { effect: twinkle, tone: 'gold' },
  51030102: { effect: twinkle, tone: 'gold' },
}
