/*
 * Registers the windows of the hero's looks, with the id, layer and loader of each, and types the
 * data that openers pass. The views of a newly gained look share one module, so whichever loads
 * first brings in the others.
 */
import { feature, LayerType } from '../../app/registry'
import type { LookPageData } from './LooksPanel'
import type { Starred } from './stars/EquipStarUpWin'

export default feature({
  name: 'looks',
  gui: 'role',
  views: {
    RoleImagePage: { id: 1117, layer: LayerType.UI, load: () => import('./page/RoleImagePage') },
    RoleImageBgPreWin: { id: 1118, load: () => import('./page/RoleImageBgPreWin') },
    EquipStarUpWin: { id: 1119, hide_below: 0, load: () => import('./stars/EquipStarUpWin') },
    EquipStarUpSuccWin: { id: 1120, hide_below: 0, load: () => import('./stars/EquipStarUpSuccWin') },
    RoleNewSkinWin: { id: 1121, load: () => import('./gain/newLooks') },
    RoleNewRiderWin: { id: 1122, load: () => import('./gain/newLooks') },
    RoleNewBackDecWin: { id: 1123, load: () => import('./gain/newLooks') },
    ModifyHeadWin: { id: 1124, load: () => import('./heads/ModifyHeadWin') },
    ModHeadDetailsWin: { id: 1125, hide_below: 0, load: () => import('./heads/ModHeadDetailsWin') },
  },
})

/**
 * Merges into the registry's own `Views`, so an opener's data is checked against the window it
 * names. The types come in by `import type`, which vanishes at build time, so no window is loaded
 * along with this list.
 */
declare module '../../app/registry' {
  interface Views {
    RoleImagePage: LookPageData | undefined
    /** a scene or a calling card */
    RoleImageBgPreWin: { readonly mapId: number }
    EquipStarUpWin: Starred
    ModifyHeadWin: undefined
    /** code of a head or a frame */
    ModHeadDetailsWin: number
    EquipStarUpSuccWin: Starred
  }
}
