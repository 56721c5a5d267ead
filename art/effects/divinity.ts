import { eventMark } from '../rig/effects/expeditions'
import { array } from '../rig/effects/fights'
import { type Effects, of } from '../shown'

/** the war for the places of the gods: the player's own places, places full of awards, and protected ones */
export const effects: Effects = {
  51001501: { effect: { ...array, names: ['effect'] }, tone: 'gold' },
  51001502: { effect: eventMark('chestGold', 270), tone: 'gold' },
  51001503: of('shield', 'sky'),
}
