import { angling } from '../rig/effects/fishing'
import type { Effects } from '../shown'

/** who waits for a bite */
export const effects: Effects = {
  51060464: { effect: angling },
}
