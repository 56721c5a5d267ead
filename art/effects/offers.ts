import { halo } from '../rig/effects/fights'
import { twinkle } from '../rig/effects/signs'
import { emblem } from '../rig/effects/worn'
import { type Effects, of } from '../shown'

/** offers: VIP levels, the first recharge and its boxes */
export const effects: Effects = {
  51000310: of('burst', 'gold'),
  // icons of the home page before and after the first recharge
  51000340: { effect: emblem('firstCharge', 150), tone: 'gold' },
  51000341: { effect: emblem('gift', 150), tone: 'gold' },
  51000343: { effect: halo, tone: 'gold' },
  51000363: { effect: twinkle, tone: 'gold' },
  // behind the awards for opening the game from a host's side bar
  51070001: of('rays', 'gold'),
}
