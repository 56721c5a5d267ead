/*
 * Registers the realms with the app: windows and pages with their ids, the model, the proxy and
 * two rankings. The declarations at the end give the registry the matching types, so that opening
 * a view or sending an event is checked for its data. A new view needs an entry in both places
 * under the same name.
 */
import type { Message } from '../../../proto'
import { feature, LayerType, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { ResultData } from '../../battle_view/result/BaseWinOrLoseWin'
import { RankEnum } from '../../ranks/RankEnum'
import type { RoleVO } from '../../role/RoleVO'
import { RealmsModel } from './RealmsModel'
import { RealmsProxy } from './RealmsProxy'
import type { RealmsVO } from './RealmsVO'
import './tables'

/**
 * The model is looked up when a function is called, not when the feature is registered.
 * `getRankAwards` takes the first row whose rank reaches the place: with rows for 1, 3 and 10,
 * place 2 gets the row for 3.
 */
const ranked = (type: number) => ({
  awards: (place: number) => RealmsModel.ins.getRankAwards(type, place),
  openAwards: () => zq.module.open(UIID.RealmsAwardsPreviewWin),
})

export default feature({
  name: 'realms',
  endsWithGuild: true,
  views: {
    RealmsPage: {
      id: 1850,
      needsGuild: true,
      layer: LayerType.UI,
      music: 'bg_war',
      // A dynamic import, so the page's code is loaded when this function is called and not
      // together with the feature.
      load: () => import('./page/RealmsPage'),
    },
    RealmsOpenPage: { id: 1851, layer: LayerType.UI, load: () => import('./windows/RealmsOpenPage') },
    RealmsOpenWin: { id: 1852, load: () => import('./windows/RealmsOpenWin') },
    RealmsBuildingPage: {
      id: 1853,
      needsGuild: true,
      layer: LayerType.UI,
      load: () => import('./windows/RealmsBuildingPage'),
    },
    RealmsBuildingsWin: { id: 1854, load: () => import('./windows/RealmsBuildingsWin') },
    RealmsFightWin: { id: 1855, load: () => import('./fights/RealmsFightWin') },
    // results of a fight stay open after the player has left the guild
    RealmsSucWin: { id: 1856, endsWithGuild: false, load: () => import('./fights/results') },
    RealmsLoseWin: { id: 1857, endsWithGuild: false, load: () => import('./fights/results') },
    RealmsAwardsPreviewWin: { id: 1858, load: () => import('./windows/RealmsAwardsPreviewWin') },
  },
  models: { 112: () => RealmsModel },
  proxies: { realms: () => RealmsProxy },
  ranks: {
    [RankEnum.Type.RealmsMine]: ranked(RankEnum.Type.RealmsMine),
    [RankEnum.Type.GuildRealms]: ranked(RankEnum.Type.GuildRealms),
  },
})

/** a building; after a fight, the player's own */
export interface BuildingData {
  readonly vo?: RealmsVO
  readonly other?: { readonly isMePosIn?: boolean }
  readonly fromFight?: boolean
}

/**
 * Merges into the registry's interfaces and exists for the compiler alone. `undefined` marks a
 * view that opens without data.
 */
declare module '../../app/registry' {
  interface Models {
    RealmsModel: RealmsModel
  }
  interface Proxies {
    realms: RealmsProxy
  }
  interface Views {
    RealmsPage: undefined
    RealmsOpenPage: undefined
    RealmsOpenWin: undefined
    RealmsBuildingPage: BuildingData
    RealmsBuildingsWin: undefined
    /** the player to fight, with the server's record as options */
    RealmsFightWin: RoleVO
    RealmsSucWin: ResultData
    RealmsLoseWin: ResultData
    RealmsAwardsPreviewWin: undefined
  }
  interface GameEvents {
    /** the player has moved to another building */
    RealmsRelocation: number
    /** the map is to show a building */
    RealmsBuildingLocate: { readonly code: number }
    RealmsFightRes: Message<'Res_Sjzc_Fight'>
  }
}
