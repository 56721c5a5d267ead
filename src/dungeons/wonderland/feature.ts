/*
 * Registers the wonderland with the app: its views, model, proxy and fight type, and the types
 * that belong to them. Views come through dynamic imports and are loaded when asked for, while the
 * model and the proxy are imported at once. Each view name has to agree with its entry in Views
 * and with the class that its module exports.
 */
import type { AlertData } from '../../app/items/alerts'
import { feature, LayerType } from '../../app/registry'
import { BattleType } from '../../battle/FightConst'
import type { ResultData } from '../../battle_view/result/BaseWinOrLoseWin'
import { type Cell, type CellResult, WonderLandModel } from './WonderLandModel'
import { WonderLandProxy } from './WonderLandProxy'

export default feature({
  name: 'wonderland',
  views: {
    WonderLandPage: { id: 1575, underFight: true, layer: LayerType.UI, load: () => import('./WonderLandPage') },
    WonderLandChallengeWin: { id: 1576, hide_below: 0, load: () => import('./WonderLandChallengeWin') },
    WonderLandSuccWin: { id: 1577, hide_below: 0, load: () => import('./smallViews') },
    WonderLandRebirthWin: { id: 1578, hide_below: 0, load: () => import('./WonderLandRebirthWin') },
    WonderLandHelpWin: { id: 1579, hide_below: 0, load: () => import('./smallViews') },
  },
  models: { 1513: () => WonderLandModel },
  proxies: { wonderLand: () => WonderLandProxy },
  fights: { [BattleType.WONDERLAND]: { keeps: 'lineUp' } },
})

/**
 * Merges into the registry's interfaces, so that lookups by name and the payloads of events are
 * checked by the compiler.
 */
declare module '../../app/registry' {
  interface Models {
    WonderLandModel: WonderLandModel
  }
  interface Proxies {
    wonderLand: WonderLandProxy
  }
  interface GameEvents {
    /**
     * Events typed undefined carry no data.
     */
    UpdateWonderLandPass: undefined
    UpdateWonderLandMap: undefined
    WonderLandSucc: undefined
    /** the tour has ended */
    WonderLandExit: undefined
    UpdateCell: CellResult
    /** a bomb's fire flies from a cell to a unit, and costs it these HP */
    PlayBoomEff: { readonly key: number; readonly code: number; readonly hurt: number }
    /** the fight with the lord begins: the board stays as it is */
    RemoveUpdateWonderLandMap: undefined
    /** position of a revived unit */
    PartnerRevive: number
  }
  // The type beside a view is that of the data it is opened with; the challenge window, for one,
  // takes the cell of the lord.
  interface Views {
    WonderLandPage: unknown
    WonderLandChallengeWin: Cell
    WonderLandSuccWin: ResultData
    WonderLandRebirthWin: AlertData & { readonly rebirthIdx: number }
    WonderLandHelpWin: { readonly source_tag: string; readonly max_index: number }
  }
}
