import { cardFlip, drift } from '../rig/effects/escort'
import type { Effects } from '../shown'

/** guilds: clouds over their territories, and a card of the treasure house */
export const effects: Effects = {
  51000721: { effect: drift, tone: 'sky' },
  51002013: { effect: cardFlip, tone: 'gold' },
}
