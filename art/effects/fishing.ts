import { angling } from '../rig/effects/fishing'
import type { Effects } from '../shown'

/** a player who waits for a fish */
export const effects: Effects = {
  51060464: { effect: angling },
}
