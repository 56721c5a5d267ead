/*
 * Registers the ruins with the application: the views with their ids, the model, the proxy and the
 * type of fight. Views are imported when they are needed, while model and proxy are loaded with
 * this module. The declarations at the end give the registry the matching types, so a new view
 * needs an entry in both places.
 */
import type { Message } from '../../../proto'
import { feature, LayerType, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BattleType } from '../../battle/FightConst'
import type { Vec2 } from '../../engine'
import { RuinsModel } from './RuinsModel'
import { RuinsProxy } from './RuinsProxy'
import type { BuffRow } from './tables'

type Lattice = Message<'Res_Taigu_Lattice'>

export default feature({
  name: 'ruins',
  views: {
    RuinsLevelPage: {
      id: 1580,
      layer: LayerType.UI,
      // without a line-up the line-up page opens first, and then this page
      follow: (data, again) => RuinsModel.ins.checkEnter(again) || zq.module.open(UIID.RuinsLevelPage, data),
      // The path has to lead to the module that holds the view's class; some modules hold two of
      // them.
      load: () => import('./RuinsLevelPage'),
    },
    RuinsLevelWin: { id: 1581, hide_below: 0, load: () => import('./RuinsLevelWin') },
    RuinsBuffsWin: { id: 1582, hide_below: 0, load: () => import('./RuinsBuffsWin') },
    RuinsBuffsBagWin: { id: 1583, hide_below: 0, load: () => import('./buffViews') },
    RuinsBuffWin: { id: 1584, hide_below: 0, load: () => import('./buffViews') },
    RuinsAssistWin: { id: 1585, hide_below: 0, load: () => import('./RuinsAssistWin') },
    RuinsTraderWin: { id: 1586, hide_below: 0, load: () => import('./RuinsTraderWin') },
    RuinsReviveWin: { id: 1587, hide_below: 0, load: () => import('./teamViews') },
    RuinsPartnersWin: { id: 1588, hide_below: 0, load: () => import('./teamViews') },
  },
  models: { 17: () => RuinsModel },
  proxies: { ruins: () => RuinsProxy },
  fights: { [BattleType.RUINS]: { keeps: 'growth' } },
})

declare module '../../app/registry' {
  interface Models {
    RuinsModel: RuinsModel
  }
  interface Proxies {
    ruins: RuinsProxy
  }
  interface GameEvents {
    /** the player has taken a buff: its card flies from this position */
    RuinsBuffCollection: { readonly collection: BuffRow; readonly position: Vec2 }
  }
  // States the data with which each view is opened. The windows for fights and helpers get the
  // whole lattice record, the trader's just an id, because its goods are looked up in the model.
  interface Views {
    RuinsLevelPage: unknown
    RuinsLevelWin: Lattice
    RuinsBuffsWin: undefined
    RuinsBuffsBagWin: undefined
    RuinsBuffWin: BuffRow
    RuinsAssistWin: Lattice
    RuinsTraderWin: { readonly relationId: number }
    RuinsReviveWin: undefined
    RuinsPartnersWin: undefined
  }
}
