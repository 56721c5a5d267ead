import { bombFire, cardLight, eventMark, flip, openDoor, portal, stoneDoor } from '../rig/effects/expeditions'
import { halo } from '../rig/effects/fights'
import { twinkle } from '../rig/effects/signs'
import { type Effects, of, won } from '../shown'

/** expeditions: the player's place on the path */
export const effects: Effects = {
  51001401: { effect: halo, tone: 'gold' },
  // events at the lattices of the ruins
  51000804: { effect: eventMark('dagger'), tone: 'sky' },
  51000805: { effect: eventMark('wolfHead'), tone: 'violet' },
  51000806: { effect: eventMark('skull', 330), tone: 'fire' },
  51000807: { effect: eventMark('lotusJade'), tone: 'gold' },
  51000808: { effect: eventMark('shop'), tone: 'gold' },
  51000809: { effect: eventMark('friends'), tone: 'jade' },
  51000812: { effect: eventMark('dew'), tone: 'jade' },
  // the door of a layer, the way behind it, a chosen card, and the end of the ruins
  51000810: { effect: stoneDoor, tone: 'gold' },
  51000811: { effect: openDoor, tone: 'sky' },
  51000813: { effect: cardLight },
  51000814: won('遗迹尽览'),
  // covered boards: their exit, bombs, bricks, a player who rises, the entrance, marks and boxes
  51007101: { effect: portal(0.42), tone: 'jade' },
  51007102: { effect: bombFire, tone: 'fire' },
  51007103: of('burst', 'fire'),
  51007104: { effect: flip, tone: 'sky' },
  51007105: of('levelUp', 'gold'),
  51007106: { effect: portal(), tone: 'sky' },
  51007107: { effect: eventMark('lineUp', 170), tone: 'fire' },
  51007108: { effect: eventMark('chestGold', 210), tone: 'gold' },
  51007109: { effect: twinkle, tone: 'gold' },
}
