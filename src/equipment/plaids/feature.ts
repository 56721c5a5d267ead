/*
 * Registers the `plaids` feature with its five windows, whose code is imported only when `load` is
 * called. The type imports and the `declare module` part vanish at run time; they tell the
 * registry which data each window is opened with.
 */
import { feature } from '../../app/registry'
import type { PlaidVO } from '../PlaidVO'
import type { PlaidSlot } from './PlaidBagWin'
import type { PlaidMove } from './PlaidReplaceWin'
import type { PlaidPick } from './PlaidSelectedWin'

export default feature({
  name: 'plaids',
  gui: 'equip',
  views: {
    PlaidBagWin: { id: 1260, hide_below: 0, load: () => import('./PlaidBagWin') },
    PlaidReplaceWin: { id: 1261, hide_below: 0, load: () => import('./PlaidReplaceWin') },
    PlaidForgeWin: { id: 1262, hide_below: 0, load: () => import('./PlaidForgeWin') },
    PlaidSelectedWin: { id: 1263, hide_below: 0, load: () => import('./PlaidSelectedWin') },
    EquipPlaidTipsWin: { id: 1264, hide_below: 0, load: () => import('./EquipPlaidTipsWin') },
  },
})

declare module '../../app/registry' {
  interface GameEvents {
    /** the stone that the player has chosen as material */
    PlaidSelected: PlaidVO
  }
  // The keys repeat those of `views` above, so a renamed window has to change in both places.
  interface Views {
    PlaidBagWin: PlaidSlot
    PlaidReplaceWin: PlaidMove
    PlaidForgeWin: PlaidVO
    PlaidSelectedWin: PlaidPick
    EquipPlaidTipsWin: PlaidVO
  }
}
