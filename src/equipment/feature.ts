import { SystemType } from '../app/items/GameEnum'
import { itemKinds } from '../app/items/itemKinds'
import { feature, LayerType } from '../app/registry'
import type { CardVO } from '../partners/CardVO'
import { EquipVO } from './EquipVO'
import { FlameVO } from './FlameVO'
import { LifeCaseVO } from './LifeCaseVO'
import { PlaidVO } from './PlaidVO'
import type { EquipPageData } from './page/EquipPage'
import { SoulVO } from './SoulVO'

itemKinds({
  [SystemType.Equipment]: { make: (entry) => new EquipVO(entry) },
  [SystemType.Lifecase]: { make: (entry) => new LifeCaseVO(entry) },
  [SystemType.Plaid]: { make: (entry) => new PlaidVO(entry), digits: 'level' },
  [SystemType.Soul]: { make: (entry) => new SoulVO(entry), digits: 'star' },
  [SystemType.Flame]: { make: (entry) => new FlameVO(entry) },
})

export default feature({
  name: 'equipment',
  gui: 'equip',
  views: {
    EquipPage: { id: 1200, layer: LayerType.UI, load: () => import('./page/EquipPage') },
    EquipBreakLvWin: { id: 1204, hide_below: 0, load: () => import('./gear/EquipBreakLvWin') },
    EquipTipsWin: { id: 1205, hide_below: 0, load: () => import('./gear/EquipTipsWin') },
    EquipSuitTipsWin: { id: 1206, hide_below: 0, load: () => import('./gear/EquipSuitTipsWin') },
    // functions that are open or shut, or have a help text
    SoulWin: 1201,
    PlaidWin: 1202,
    SoulFlamePlane: 1203,
  },
})

declare module '../app/registry' {
  interface GameEvents {
    /** a piece of this code is being strengthened or broken, away from its row on the page */
    EquipBreakUpdate: number
  }
  interface Views {
    PlaidWin: undefined
    SoulWin: undefined
    SoulFlamePlane: undefined
    EquipPage: EquipPageData | undefined
    EquipBreakLvWin: EquipVO
    EquipTipsWin: EquipVO
    EquipSuitTipsWin: CardVO
    EquipCuiLianWin: { readonly vo: CardVO; readonly part?: number }
  }
}
