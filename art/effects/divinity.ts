import { eventMark } from '../rig/effects/expeditions'
import { array } from '../rig/effects/fights'
import { type Effects, of } from '../shown'

/** the war for the places of the gods: ours, full of awards, protected */
export const effects: Effects = {
  51001501: { effect: { ...array, names: ['effect'] }, tone: 'gold' },
  51001502: { effect: eventMark('chestGold', 270), tone: 'gold' },
  51001503: of('shield', 'sky'),
}
