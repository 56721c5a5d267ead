import { feature, LayerType } from '../../app/registry'
import type { RoleVO } from '../RoleVO'

export default feature({
  name: 'realm',
  gui: 'role',
  views: {
    RoleRealmPage: { id: 1160, layer: LayerType.UI, load: () => import('./RoleRealmPage') },
    RoleRealmAwardWin: { id: 1161, layer: LayerType.UI, load: () => import('./awards/RoleRealmAwardWin') },
    JingJieShowWin: { id: 1162, hide_below: 0, load: () => import('./ladder/JingJieShowWin') },
    RoleRefiningPreWin: { id: 1163, hide_below: 0, load: () => import('./panel/RoleRefiningPreWin') },
    RoleRealmBreakPage: { id: 1164, layer: LayerType.UI, load: () => import('./RoleRealmBreakPage') },
    RoleRefiningBreakSucWin: { id: 1165, hide_below: 0, load: () => import('./news/RoleRefiningBreakSucWin') },
  },
})

declare module '../../app/registry' {
  interface GameEvents {
    /** a realm was chosen: its first stage, the place of the stage to show, whether that is the first time, or a tap */
    ShowBreakInfos: readonly [first: number, button: number, isFirst: boolean, byTouch: boolean]
    /** the player has closed the news about a new stage of the realm */
    RoleBreakSucc: undefined
    /** whether the controls around a preview are seen */
    HideControl: boolean
  }
  interface Views {
    RoleRealmPage: undefined
    RoleRealmAwardWin: undefined
    JingJieShowWin: undefined
    RoleRefiningPreWin: undefined
    RoleRealmBreakPage: undefined
    RoleRefiningBreakSucWin: RoleVO
  }
}
