import { halo } from '../rig/effects/fights'
import { twinkle } from '../rig/effects/signs'
import { burn } from '../rig/effects/states'
import { treeStruck } from '../rig/effects/trees'
import { wishes } from '../rig/effects/wishes'
import { type Effects, of } from '../shown'

/** the home page: torches in both editions, eggs of the lottery, idle income, and activities of the city */
export const effects: Effects = {
  ...Object.fromEntries(
    [51001009, 51001010, 51001011, 51001076, 51001077, 51001078].map((id) => [id, { effect: burn, tone: 'fire' }]),
  ),
  51001067: { effect: halo, tone: 'sky' },
  51001071: { effect: halo, tone: 'gold' },
  51001075: { effect: twinkle, tone: 'gold' },
  51005104: { effect: twinkle, tone: 'gold' },
  51000301: { effect: halo, tone: 'sky' },
  51000302: of('levelUp', 'sky'),
  51000331: { effect: twinkle, tone: 'gold' },
  51050303: { effect: twinkle, tone: 'gold' },
  // buttons for the first recharge, for later ones, and for the pass of seven days
  51000332: { effect: twinkle, tone: 'gold' },
  51000333: { effect: twinkle, tone: 'gold' },
  51000358: { effect: twinkle, tone: 'gold' },
  51000354: { effect: twinkle, tone: 'gold' },
  51000361: { effect: twinkle, tone: 'gold' },
  // trees of wishes and of prizes, struck by an axe
  51000355: { effect: treeStruck, tone: 'gold' },
  51000356: { effect: wishes, tone: 'gold' },
  51050401: { effect: twinkle, tone: 'gold' },
  51050402: { effect: twinkle, tone: 'gold' },
  // an unread mail
  51050502: { effect: halo, tone: 'gold' },
}
