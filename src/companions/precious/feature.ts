/*
 * Declares the treasure views with their ids and layers, and adds their data types to the
 * registry. The views are loaded by dynamic import when `load` is called, whereas
 * `PreciousTaskTip` is imported at once and handed out through `shared`.
 */
import { feature, LayerType } from '../../app/registry'
import type { PreciousVO } from '../PreciousVO'
import { PreciousTaskTip } from './PreciousTaskTip'

export default feature({
  name: 'precious',
  views: {
    PreciousPage: { id: 1480, layer: LayerType.UI, load: () => import('./PreciousPage') },
    PreciousTuJianWin: { id: 1481, hide_below: 0, load: () => import('./PreciousTuJianWin') },
    PreciousUnLockSucWin: { id: 1482, hide_below: 0, load: () => import('./PreciousUnLockSucWin') },
    PreciousDetauilWin: {
      id: 1483,
      hide_below: 0,
      prefab: 'gui/precious/PreciousDetailWin',
      // The key of this view is spelled differently from its prefab and class, so both are named
      // explicitly here.
      load: () => import('./PreciousDetailWin').then((file) => file.PreciousDetailWin),
    },
    PreciousInfoWin: { id: 1484, hide_below: 0, load: () => import('./PreciousInfoWin') },
    PreciousMaxView: { id: 1485, hide_below: 0, load: () => import('./PreciousMaxView') },
  },
  shared: { PreciousTaskTip },
})

declare module '../../app/registry' {
  interface Shared {
    PreciousTaskTip: typeof PreciousTaskTip
  }
  // Type of the data that a view is opened with; `undefined` stands for none.
  interface Views {
    PreciousTuJianWin: undefined
    PreciousUnLockSucWin: PreciousVO
    PreciousDetauilWin: PreciousVO
    PreciousInfoWin: PreciousVO
    PreciousMaxView: PreciousVO
  }
}
