import { feature, LayerType } from '../../app/registry'
import { TRACK_LOOKS } from './looks'
import type { LevelsData } from './PriivilegeShopBuyWin'
import type { PassOffer } from './PrivilegeBuyWin'
import { Privilege1Model, Privilege2Model, Privilege5Model, Privilege6Model, Privilege7Model } from './stageTracks'
import { Privilege3Model, Privilege4Model, Privilege8Model } from './timedPasses'

export default feature({
  name: 'privileges',
  gui: 'privilege',
  commands: { 战令将尽: 'passes' },
  views: {
    PrivilegePage: { id: 2303, layer: LayerType.UI, load: () => import('./PrivilegePage') },
    PrivilegePopWin: { id: 2121, load: () => import('./PrivilegePopWin') },
    PrivilegeCardForeverUpWin: { id: 2122, hide_below: 0, load: () => import('./PrivilegeCardForeverUpWin') },
    PrivilegeBuyWin: { id: 2123, hide_below: 0, load: () => import('./PrivilegeBuyWin') },
    PrivilegeBuy2Win: { id: 2124, hide_below: 0, load: () => import('./PrivilegeBuy2Win') },
    PriivilegeShopBuyWin: { id: 2125, hide_below: 0, load: () => import('./PriivilegeShopBuyWin') },
  },
  entries: {
    PrivilegePage: () => ({ show: Object.values(TRACK_LOOKS).some((look) => look?.model().isOpen()) }),
  },
  models: {
    34: () => Privilege1Model,
    35: () => Privilege2Model,
    36: () => Privilege3Model,
    37: () => Privilege4Model,
    71: () => Privilege5Model,
    84: () => Privilege6Model,
    96: () => Privilege8Model,
    103: () => Privilege7Model,
  },
})

declare module '../../app/registry' {
  interface Models {
    Privilege1Model: Privilege1Model
    Privilege2Model: Privilege2Model
    Privilege4Model: Privilege4Model
    Privilege5Model: Privilege5Model
    Privilege6Model: Privilege6Model
    Privilege8Model: Privilege8Model
  }
  interface GameEvents {
    /** tabs are to be drawn anew */
    PrivilegePageChangeList: undefined
    /** a picture behind the head of the tab, and one that names its stage */
    PrivilegePageChangeBg: string
    PrivilegePageChangeTag: { readonly res: string; readonly show: boolean }
  }
  interface Views {
    PrivilegePage: { readonly tabIdx?: number } | undefined
    PrivilegePopWin: undefined
    PrivilegeCardForeverUpWin: undefined
    /** the pass of a track, and one that may be an event's */
    PrivilegeBuyWin: PassOffer
    PrivilegeBuy2Win: PassOffer
    /** things that raise a pass */
    PriivilegeShopBuyWin: LevelsData
  }
}
