import { spiritEgg } from '../rig/effects/spiritEgg'
import { lotCup, waitingSpirit } from '../rig/effects/spirits'
import type { Effects } from '../shown'

/** a spirit's egg and cup, and the waiting spirit */
export const effects: Effects = {
  51001004: { effect: spiritEgg, tone: 'jade', detail: 1.25 },
  51001079: { effect: waitingSpirit, tone: 'jade', detail: 1.25 },
  51001090: { effect: lotCup, tone: 'gold', detail: 1.25 },
}
