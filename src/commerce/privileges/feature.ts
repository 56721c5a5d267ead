import { feature, LayerType } from '../../app/registry'
import { STAGE_LADDERS, TIMED_LADDERS } from './ladders'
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
    [STAGE_LADDERS.main.module]: () => Privilege1Model,
    [STAGE_LADDERS.tower.module]: () => Privilege2Model,
    [TIMED_LADDERS.points.module]: () => Privilege3Model,
    [TIMED_LADDERS.battle.module]: () => Privilege4Model,
    [STAGE_LADDERS.rock.module]: () => Privilege5Model,
    [STAGE_LADDERS.kunlun.module]: () => Privilege6Model,
    [TIMED_LADDERS.boss.module]: () => Privilege8Model,
    [STAGE_LADDERS.trials.module]: () => Privilege7Model,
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
    /** pictures for the head of the tab: its background, and the name of its stage */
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
    /** items that raise the level of a pass */
    PriivilegeShopBuyWin: LevelsData
  }
}
