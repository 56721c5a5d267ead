/*
 * Registers the escort feature with the app: its windows, its model, its fights and its rankings.
 * View code is fetched through `import()` when a loader is called, while the plain imports above
 * run as soon as this module loads. The declarations at the end give the registry the matching
 * types, so a view, its id and its payload have to be kept in step here.
 */
import type { Message } from '../../../proto'
import type { RankRule } from '../../app/ranks'
import { feature, LayerType, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { RankEnum } from '../../ranks/RankEnum'
import { awardBands, escortAwards } from './awards'
import { type EscortBox, GuildTransNewModel } from './GuildTransNewModel'
import './GuildTransRankView'
import './GuildTransRollTip'
import './tables'

const { TransPlayer, TransPlayerKuafu, TransGuild, TransGuildKuafu } = RankEnum.Type
const ESCORT = '110'
/**
 * Several views share this loader. Repeated imports of one module give the same instance, so its
 * code is loaded once.
 */
const windows = () => import('./windows')
const treasure = () => import('./treasure')

const awards = (ranking: number) => (place: number) => escortAwards(ranking, place)
/**
 * Opens the feature's own awards window, which needs no data. The ranking is fixed here, and the
 * place is supplied later by the caller.
 */
const near = (ranking: number): RankRule => ({
  awards: awards(ranking),
  openAwards: () => zq.module.open(UIID.GuildTransRankWin),
})
/**
 * Uses the general awards window instead, which has to be told everything: the player's rank, the
 * bands and their rows.
 */
const far = (ranking: number): RankRule => ({
  awards: awards(ranking),
  openAwards(my_rank) {
    // Renamed because the window takes the bands as `area` and the rows as `confs`.
    const { bands: area, rows: confs } = awardBands(ranking)
    zq.module.open(UIID.RankGuildAwardsWin, { my_rank, area, confs })
  },
})

export default feature({
  name: 'guild_trans',
  gui: 'guild',
  endsWithGuild: true,
  views: {
    // the id that the calendar uses
    GuildTransPage: {
      id: 516,
      needsGuild: true,
      layer: LayerType.UI,
      load: () => import('./GuildTransPage'),
    },
    GuildTransDetailWin: { id: 1790, hide_below: 0, load: () => import('./GuildTransDetailWin') },
    GuildTransRobWin: { id: 1791, hide_below: 0, load: () => import('./GuildTransRobWin') },
    GuildTransMyWin: { id: 1792, hide_below: 0, load: windows },
    GuildTransRankWin: { id: 1793, hide_below: 0, load: () => import('./GuildTransRankWin') },
    GuildTransRecordWin: { id: 1794, hide_below: 0, load: windows },
    GuildTransHelpWin: { id: 1795, hide_below: 0, load: windows },
    GuildTargetTaskWin: { id: 1796, hide_below: 0, load: windows },
    GuildTreasureWin: { id: 1797, hide_below: 0, load: treasure },
    GuildTreasureWin2: { id: 1798, needsGuild: true, hide_below: 0, load: treasure },
    GuildTreasureBoxTipWin: { id: 1799, hide_below: 0, load: treasure },
  },
  models: { 133: () => GuildTransNewModel },
  // the winner gets the box later
  fights: { [ESCORT]: { noAwards: 'battle.boxOnItsWay' } },
  ranks: {
    [TransPlayer]: near(TransPlayer),
    [TransGuild]: near(TransGuild),
    [TransPlayerKuafu]: far(TransPlayerKuafu),
    [TransGuildKuafu]: far(TransGuildKuafu),
  },
})

/**
 * Merges into the registry's interfaces and exists for the type checker only; nothing here runs.
 */
declare module '../../app/registry' {
  interface Models {
    GuildTransNewModel: GuildTransNewModel
  }
  // The type is the data a view is opened with, and undefined means none. A new entry in `views`
  // needs its line here too.
  interface Views {
    GuildTransPage: undefined
    GuildTransDetailWin: EscortBox
    GuildTransRobWin: undefined
    GuildTransMyWin: undefined
    GuildTransRankWin: undefined
    GuildTransRecordWin: undefined
    GuildTransHelpWin: undefined
    GuildTargetTaskWin: undefined
    GuildTreasureWin: undefined
    GuildTreasureWin2: undefined
    GuildTreasureBoxTipWin: { readonly propId: number }
  }
  interface GameEvents {
    /** one box has changed, or all boxes on the page */
    GuildTransBoxUpdate: { readonly boxData?: EscortBox | undefined }
    GuildTransOpen: undefined
    GuildTransGetAward: undefined
    GuildTransFight: Message<'Res_Escort_Fight'>
    GuildTransRecord: readonly Message<'Escort_Record'>[]
    GuildTreasureLog: Message<'Res_Treasure_Log'>
    /** another territory is shown */
    GuildTransChangeGuild: { readonly go_guild: number }
    GuildTransCloseTip: undefined
  }
}
