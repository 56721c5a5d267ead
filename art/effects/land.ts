import { marchMark, ownSiege, siege, warShield } from '../rig/effects/land'
import type { Effects } from '../shown'

/** the land of the war between guilds */
export const effects: Effects = {
  51000741: { effect: ownSiege, tone: 'gold' },
  51000742: { effect: siege, tone: 'fire' },
  51000743: { effect: marchMark },
  51000744: { effect: warShield },
}
