import { spiritEgg } from '../rig/effects/spiritEgg'
import { lotCup, waitingSpirit } from '../rig/effects/spirits'
import type { Effects } from '../shown'

/** an egg and a cup that answer those who call, and the spirit that waits for it */
export const effects: Effects = {
  51001004: { effect: spiritEgg, tone: 'jade', detail: 1.25 },
  51001079: { effect: waitingSpirit, tone: 'jade', detail: 1.25 },
  51001090: { effect: lotCup, tone: 'gold', detail: 1.25 },
}
