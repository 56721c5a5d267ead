import { feature, LayerType } from '../../app/registry'
import type { RoleVO } from '../RoleVO'

export default feature({
  name: 'info',
  gui: 'role',
  views: {
    RoleInfoPage: { id: 1100, layer: LayerType.UI, load: () => import('./RoleInfoPage') },
    RoleInfoWin: { id: 1101, load: () => import('./RoleInfoWin') },
  },
})

declare module '../../app/registry' {
  interface GameEvents {
    /** a gift that came by itself has been closed */
    PushGiftClose: undefined
  }
  interface Views {
    /** it has one tab, whatever the opener asks for */
    RoleInfoPage: { vo?: RoleVO | null; tabIdx?: number } | undefined
    RoleInfoWin: undefined
  }
}
