/*
 * Registers RolePanelsWin as a view and types its opening data; the dynamic import fetches its
 * code when `load` runs.
 */
import { feature, LayerType } from '../../app/registry'
import type { PanelName } from './names'

export default feature({
  name: 'panels',
  gui: 'role',
  views: { RolePanelsWin: { id: 1169, layer: LayerType.UI, load: () => import('./RolePanelsWin') } },
})

declare module '../../app/registry' {
  interface Views {
    RolePanelsWin: { panel: PanelName } | undefined
  }
}
