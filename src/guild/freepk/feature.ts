/*
 * Describes the free fights to the registry: windows, models, the chaining of fights and the
 * awards of two leaderboards. The code of a window is imported when its load function is called,
 * while the three models are imported together with this description. The declarations at the end
 * give the types for the same names, so a new window or model needs an entry in both places.
 */
import type { Message } from '../../../proto'
import { feature, LayerType, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BattleType } from '../../battle/FightConst'
import type { ResultData } from '../../battle_view/result/BaseWinOrLoseWin'
import { RankEnum } from '../../ranks/RankEnum'
import { awardsOf } from './bands'
import type { GuildView } from './GuildFreePkInfoWin'
import { GuildFreepk2Model } from './GuildFreepk2Model'
import { GuildFreepk3Model } from './GuildFreepk3Model'
import { GuildFreepkModel } from './GuildFreepkModel'

/**
 * Three result windows share this one module, so it is a function they can all use as load.
 */
const results = () => import('./results')
const { GuildFreePerson, GuildFreeGuild } = RankEnum.Type
const openAwards = () => zq.module.open(UIID.GuildFreePkAwardsWin)

/**
 * The numbers under models are module numbers: 226 holds the season, 227 the running match and 225
 * the bought packs. In ranks, sheet 1 holds the awards of players and sheet 2 those of guilds.
 */
export default feature({
  name: 'guildfreepk',
  endsWithGuild: true,
  views: {
    GuildFreePkMain: { id: 1764, needsGuild: true, layer: LayerType.UI, load: () => import('./GuildFreePkMain') },
    GuildFreePkSearchWin: { id: 1765, hide_below: 0, load: () => import('./GuildFreePkSearchWin') },
    GuildFreePkSelectWin: { id: 1766, load: () => import('./GuildFreePkSelectWin') },
    GuildFreePkBuyWin: { id: 1767, hide_below: 0, load: () => import('./GuildFreePkBuyWin') },
    GuildFreePkAttrWin: { id: 1768, hide_below: 0, load: () => import('./GuildFreePkAttrWin') },
    GuildFreePkAlertWin: { id: 1769, hide_below: 0, load: () => import('./oneKeyWindows') },
    GuildFreePkIngWin: { id: 1770, hide_below: 0, load: () => import('./oneKeyWindows') },
    // results of a fight stay open after the player has left the guild
    GuildFreePkSucWin: { id: 1771, endsWithGuild: false, hide_below: 0, load: results },
    GuildFreePkLoseWin: { id: 1772, endsWithGuild: false, hide_below: 0, load: results },
    GuildFreePkEndWin: { id: 1773, endsWithGuild: false, hide_below: 0, load: () => import('./GuildFreePkEndWin') },
    GuildFreePkLianSunWin: { id: 1774, endsWithGuild: false, hide_below: 0, load: results },
    GuildFreePkGiftWin: { id: 1775, load: () => import('./GuildFreePkGiftWin') },
    GuildFreePkTaskAwardsWin: { id: 1776, load: () => import('./GuildFreePkTaskAwardsWin') },
    GuildFreePkAwardsWin: { id: 1777, load: () => import('./GuildFreePkAwardsWin') },
    GuildFreePkClientSelectWin: { id: 1778, load: () => import('./GuildFreePkClientSelectWin') },
    GuildFreePkInfoWin: { id: 1779, hide_below: 0, load: () => import('./GuildFreePkInfoWin') },
  },
  models: { 225: () => GuildFreepk3Model, 226: () => GuildFreepkModel, 227: () => GuildFreepk2Model },
  fights: {
    [BattleType.FREEPKTYPE]: {
      chain: {
        // Read anew at each call, because the run can stop between two fights, for example when a
        // request fails.
        isOn: () => GuildFreepkModel.ins.isYbtnPk,
        // Passes the arguments on unchanged; nextPk uses the fight type and the batch to find the
        // finished fight and report it.
        goOn: (...fight) => GuildFreepkModel.ins.nextPk(...fight),
      },
    },
  },
  ranks: {
    [GuildFreePerson]: { awards: (place) => awardsOf(1, place), openAwards },
    [GuildFreeGuild]: { awards: (place) => awardsOf(2, place), openAwards },
  },
})

declare module '../../app/registry' {
  interface Models {
    GuildFreepkModel: GuildFreepkModel
    GuildFreepk2Model: GuildFreepk2Model
    GuildFreepk3Model: GuildFreepk3Model
  }
  // The data that a window is opened with; undefined means that it takes none and reads the models
  // instead. GuildFreePkSearchWin gets the very message that resMatch received.
  interface Views {
    GuildFreePkMain: { readonly fromFight?: boolean } | undefined
    GuildFreePkSearchWin: Message<'Melee_Match'>
    GuildFreePkSelectWin: undefined
    GuildFreePkBuyWin: undefined
    GuildFreePkAttrWin: undefined
    GuildFreePkAlertWin: { readonly isJump: boolean }
    GuildFreePkIngWin: undefined
    GuildFreePkSucWin: ResultData
    GuildFreePkLoseWin: ResultData
    GuildFreePkEndWin: undefined
    GuildFreePkLianSunWin: undefined
    GuildFreePkGiftWin: undefined
    GuildFreePkTaskAwardsWin: undefined
    GuildFreePkAwardsWin: undefined
    GuildFreePkClientSelectWin: undefined
    GuildFreePkInfoWin: GuildView
  }
  // Both events carry no data, so a listener has to read the model, which is updated before the
  // event is sent.
  interface GameEvents {
    /** the three opponents have changed */
    GuildFreeThreeEyInfos: undefined
    /** the player's guild was attacked */
    GuildFreeMatch: undefined
  }
}
