import { halo } from '../rig/effects/fights'
import { type Effects, of } from '../shown'

/** fights between guilds: a rival is found, the way to a match, and where rivals stand */
export const effects: Effects = {
  51011101: of('burst', 'fire'),
  51011102: { effect: halo, tone: 'fire' },
  51011103: { effect: halo, tone: 'sky' },
}
