/*
 * Registers the war with the app: its views, models, proxy, the return from its fights and its
 * ranking. Views are loaded by dynamic imports when they are needed, and the type of a fight's
 * data is imported as a type only, so this module doesn't pull in the windows. The model links a
 * fight with its end: the fight window stores a view id there, and `leadBack` reads it after the
 * battle. The declarations at the end add the names to the registry's types.
 */
import { feature, LayerType, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BattleType } from '../../battle/FightConst'
import { RankEnum } from '../../ranks/RankEnum'
import type { ChatInfo } from '../../social/chat/lines'
import { DivinityModel } from './DivinityModel'
import { DivinityProxy } from './DivinityProxy'
import type { FightData } from './fights/DivinityFightWin'
import { DivinityOrderModel } from './order/DivinityOrderModel'
import './order/tables'
import './tables'

/** Returns to the window in which the opponent was chosen. */
function leadBack(goesOn: boolean): void {
  // Copied first, because the next line resets it. The reset also happens when the player goes on,
  // so a later fight can't return to a window chosen for an earlier one.
  const { backUIID } = DivinityModel.ins
  DivinityModel.ins.setBackUIID(0)
  if (backUIID > 0 && !goesOn) {
    zq.module.open(backUIID)
  }
}

/**
 * Each view, model and proxy named here also needs its entry in the interfaces below, or typed
 * access to it fails.
 */
export default feature({
  name: 'divinity',
  views: {
    DivinityPage: { id: 1820, layer: LayerType.UI, music: 'bg_war', load: () => import('./page/DivinityPage') },
    DivinityOpenPage: { id: 1821, layer: LayerType.UI, load: () => import('./windows/DivinityOpenPage') },
    DivinityMapWin: { id: 1822, load: () => import('./windows/DivinityMapWin') },
    DivinityLogsWin: { id: 1823, load: () => import('./windows/DivinityLogsWin') },
    DivinityTopWin: { id: 1824, load: () => import('./windows/DivinityTopWin') },
    DivinityAwardsPreviewWin: { id: 1825, load: () => import('./windows/DivinityAwardsPreviewWin') },
    DivinityOrderWin: { id: 1826, load: () => import('./order/DivinityOrderWin') },
    DivinityFightWin: { id: 1827, load: () => import('./fights/DivinityFightWin') },
    DivinityRobWin: { id: 1828, load: () => import('./fights/DivinityRobWin') },
    DivinityHookWin: { id: 1829, load: () => import('./windows/DivinityHookWin') },
    DivinityDeityWin: { id: 1830, load: () => import('./windows/DivinityDeityWin') },
    DivinityRescueWin: { id: 1831, load: () => import('./fights/DivinityRescueWin') },
    DivinityResistWin: { id: 1832, load: () => import('./fights/DivinityResistWin') },
  },
  models: { 129: () => DivinityModel, 229: () => DivinityOrderModel },
  proxies: { divinity: () => DivinityProxy },
  fights: { [BattleType.DIVINITY]: { leadBack } },
  ranks: {
    [RankEnum.Type.Divinity]: {
      awards: (place) => DivinityModel.ins.getRankAwards(place),
      openAwards: () => zq.module.open(UIID.DivinityAwardsPreviewWin),
      link({ role_id = 0 }) {
        // A role without a place gives null, which is passed on, so that there is no link.
        // Otherwise `param` carries the place's id to `onLink`: a holder of 105 makes the map move
        // to 105.
        const place = DivinityModel.ins.getBuildingByRoleId(role_id)
        return place && { text: place.getNameWithoutColor(), param: place.getMeta('pos_id') }
      },
      onLink: (pos_id) => zq.gms.dispatchEvent('DivinityRelocation', { pos_id }),
    },
  },
})

/**
 * These interfaces merge with those of the registry and exist only for the type checker.
 */
declare module '../../app/registry' {
  interface Models {
    DivinityModel: DivinityModel
    DivinityOrderModel: DivinityOrderModel
  }
  interface Proxies {
    divinity: DivinityProxy
  }
  // The type of each view is the data it is opened with; `undefined` stands for none.
  interface Views {
    DivinityPage: undefined
    DivinityOpenPage: undefined
    DivinityMapWin: undefined
    DivinityLogsWin: { readonly tabIdx?: number } | undefined
    DivinityTopWin: undefined
    DivinityAwardsPreviewWin: undefined
    DivinityOrderWin: undefined
    DivinityFightWin: FightData
    DivinityRobWin: undefined
    DivinityHookWin: undefined
    DivinityDeityWin: undefined
    /** the chat line with the call for help */
    DivinityRescueWin: ChatInfo
    DivinityResistWin: undefined
  }
  interface GameEvents {
    /** the map is to show a place */
    DivinityRelocation: { readonly pos_id: number }
  }
}
