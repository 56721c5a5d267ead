/*
 * Registers the dungeon's views, model, proxy and fights with the app. Views are imported when
 * they are loaded, while the model and the proxy come in with this module. The type declarations
 * below repeat the same names, with the data each view is opened with, so both have to change
 * together.
 */
import { feature, LayerType } from '../../app/registry'
import { BattleType } from '../../battle/FightConst'
import { FairylandModel } from './FairylandModel'
import { FairylandProxy } from './FairylandProxy'
import type { NodeRow } from './tables'

export default feature({
  name: 'fairyland',
  views: {
    FairylandMainView: { id: 1590, layer: LayerType.UI, load: () => import('./FairylandMainView') },
    FairylandChallegeWin: { id: 1591, hide_below: 0, load: () => import('./FairylandChallegeWin') },
    FairylandOverWin: { id: 1592, hide_below: 0, load: () => import('./FairylandOverWin') },
    FairylandShopWin: { id: 1593, hide_below: 0, load: () => import('./FairylandShopWin') },
  },
  models: { 206: () => FairylandModel },
  proxies: { fairyland: () => FairylandProxy },
  fights: {
    [BattleType.FAIRYLAND]: {
      // Asks the model at each call, so a line-up carries the wounds of the fights before it.
      lineUp: () => ({ fairy_left_hps: FairylandModel.ins.getPartnerHps() }),
      canFight: (partner) => FairylandModel.ins.canFight(partner),
    },
  },
})

declare module '../../app/registry' {
  interface Models {
    FairylandModel: FairylandModel
  }
  interface Proxies {
    fairyland: FairylandProxy
  }
  interface Views {
    FairylandMainView: unknown
    FairylandChallegeWin: { readonly cfg: NodeRow }
    FairylandOverWin: undefined
    FairylandShopWin: { readonly cfg: NodeRow }
  }
}
