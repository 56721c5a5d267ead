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
import type { TemperData } from './temper/EquipCuiLianWin'
import type { OtherPartner } from './temper/EquipCuilianInfoWin'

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
    EquipCuiLianWin: { id: 1207, hide_below: 0, load: () => import('./temper/EquipCuiLianWin') },
    CuiLianAutoMadeWin: { id: 1208, hide_below: 0, load: () => import('./temper/CuiLianAutoMadeWin') },
    CuiLianFastUpWin: { id: 1209, hide_below: 0, load: () => import('./temper/CuiLianFastUpWin') },
    CuiLianMadeWin: { id: 1210, hide_below: 0, load: () => import('./temper/CuiLianMadeWin') },
    CuiLianMadeAttrWin: { id: 1211, hide_below: 0, load: () => import('./temper/CuiLianMadeAttrWin') },
    EquipCuiLianInfoWin: { id: 1212, hide_below: 0, load: () => import('./temper/EquipCuilianInfoWin') },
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
    /** a piece was tapped that is to be chosen */
    PartnerEquipItemClick: EquipVO
    /** the effects of a temper have played */
    CuiLianBtnReset: undefined
    /** so many tempers at once shall open the next line */
    CuiLianMoreCnt: number
    /** a piece was picked whose line shall be replaced, and its cell */
    CuiLianMade: readonly [piece: EquipVO, cell: { mark(isPicked: boolean): void }]
  }
  interface Views {
    PlaidWin: undefined
    SoulWin: undefined
    SoulFlamePlane: undefined
    EquipPage: EquipPageData | undefined
    EquipBreakLvWin: EquipVO
    EquipTipsWin: EquipVO
    EquipSuitTipsWin: CardVO
    EquipCuiLianWin: TemperData
    CuiLianAutoMadeWin: EquipVO
    CuiLianFastUpWin: { readonly vo: EquipVO }
    CuiLianMadeWin: undefined
    CuiLianMadeAttrWin: EquipVO
    EquipCuiLianInfoWin: CardVO | OtherPartner
  }
}
