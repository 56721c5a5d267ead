import { lotus } from '../rig/effects/vessels'
import { emblem } from '../rig/effects/worn'
import type { Effects } from '../shown'

/** events for money: icons of passes for looks, and a lotus that opens for a new skin */
export const effects: Effects = {
  51063601: { effect: { ...lotus.open, events: '500 event1, 900 event2' }, tone: 'gold' },
  51062801: { effect: emblem('robe', 150), tone: 'gold' },
  51062802: { effect: emblem('feather', 150), tone: 'fire' },
  51062803: { effect: emblem('kite', 150), tone: 'violet' },
}
