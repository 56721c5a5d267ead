import { halo } from '../rig/effects/fights'
import { type Effects, of } from '../shown'

/** fights between guilds: a found rival, the way to a match, and the rivals' places */
export const effects: Effects = {
  51011101: of('burst', 'fire'),
  51011102: { effect: halo, tone: 'fire' },
  51011103: { effect: halo, tone: 'sky' },
}
