import { twinkle } from '../rig/effects/signs'
import { blaze } from '../rig/effects/states'
import { type Effects, of } from '../shown'

/** the heaven city: its fire, the worshipped player, and today's activities */
export const effects: Effects = {
  51050301: { effect: blaze, tone: 'fire' },
  51050302: of('rays', 'gold'),
  51050403: { effect: twinkle, tone: 'gold' },
}
