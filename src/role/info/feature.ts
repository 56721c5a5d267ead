/*
 * Registers the hero's page and window, with code that is loaded only when a view is needed, and
 * declares their data and one event for the type checker.
 */
import { feature, LayerType, models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { RoleVO } from '../RoleVO'

export default feature({
  name: 'info',
  gui: 'role',
  views: {
    RoleInfoPage: {
      id: 1100,
      layer: LayerType.UI,
      // Opens the page with the main line-up's hero; without one, vo is empty, which the type
      // below allows.
      follow: () => zq.module.open(UIID.RoleInfoPage, { vo: models.FormModel.getMain()?.getRole() }),
      load: () => import('./RoleInfoPage'),
    },
    RoleInfoWin: { id: 1101, load: () => import('./RoleInfoWin') },
  },
})

declare module '../../app/registry' {
  interface GameEvents {
    /** a gift that came by itself has been closed */
    PushGiftClose: undefined
  }
  interface Views {
    /** it has one tab only */
    RoleInfoPage: { vo?: RoleVO | null; tabIdx?: number } | undefined
    RoleInfoWin: undefined
  }
}
