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
    // functions without a view, with their ids for opening conditions and help texts
    SoulWin: 1201,
    PlaidWin: 1202,
    SoulFlamePlane: 1203,
  },
})

declare module '../app/registry' {
  interface GameEvents {
    /** a piece was strengthened or broken in a window other than the equipment page; its code */
    EquipBreakUpdate: number
    /** a piece was tapped to be chosen */
    PartnerEquipItemClick: EquipVO
    /** the effects of tempering have ended */
    CuiLianBtnReset: undefined
    /** number of tempers that the player starts at once to open the next line */
    CuiLianMoreCnt: number
    /** the piece whose line the player wants to replace, and its cell */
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
