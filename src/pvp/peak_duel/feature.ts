/*
 * Registers the contest with the app: its views, model, proxy and the awards of its fights. The
 * view modules are imported inside functions, so their code is loaded on demand, while model and
 * proxy are imported directly. The module declaration at the end extends the registry's
 * interfaces, so that names used elsewhere, such as zq.proxy.peakDuelProxy, are typed.
 */
import type { Message } from '../../../proto'
import type { ItemPair } from '../../app/cfg/rows'
import { feature, LayerType } from '../../app/registry'
import { zq } from '../../app/zq'
import { BattleType } from '../../battle/FightConst'
import type { ResultData } from '../../battle_view/result/BaseWinOrLoseWin'
import type { PageTabData } from '../PanelPage'
import { PeakDuelModel } from './PeakDuelModel'
import { PeakDuelProxy } from './PeakDuelProxy'
import './tables'

/**
 * Shared by the success and the defeat window, which live in one module.
 */
const results = () => import('./results')

/** The awards of a match, won or lost. */
function settle(isWon: boolean): readonly ItemPair[] {
  // The config holds one pair per outcome; it is wrapped in an array, or replaced by an empty one
  // if not configured.
  const { local_battle_reward, local_lost_reward } = zq.cfg.get('Peak').get('Config')
  const award = isWon ? local_battle_reward : local_lost_reward
  return award ? [award] : []
}

export default feature({
  name: 'peakDuel',
  views: {
    PeakDuelPage: { id: 1660, underFight: true, layer: LayerType.UI, load: () => import('./PeakDuelPage') },
    PeakDuelSignUpPanel: 1661,
    PeakDuelRacePanel: 1662,
    PeakDuelGuessPanel: 1663,
    PeakDuelRankPanel: 1664,
    PeakDuelMatchWin: { id: 1665, load: () => import('./PeakDuelMatchWin') },
    PeakDuelBattleSuccWin: { id: 1666, hide_below: 0, load: results },
    PeakDuelBattleLoseWin: { id: 1667, hide_below: 0, load: results },
    PeakDuelRecordWin: { id: 1668, load: () => import('./PeakDuelRecordWin') },
    PeakDuelAwardReviewWin: { id: 1669, load: () => import('./PeakDuelAwardReviewWin') },
  },
  models: { 1519: () => PeakDuelModel },
  proxies: { peakDuelProxy: () => PeakDuelProxy },
  fights: { [BattleType.PEAKDUEL]: { settle } },
})

/**
 * Types only, with no effect at run time. A key added here still needs its entry in the feature
 * above.
 */
declare module '../../app/registry' {
  interface Models {
    PeakDuelModel: PeakDuelModel
  }
  interface Proxies {
    peakDuelProxy: PeakDuelProxy
  }
  interface GameEvents {
    UpdatePeakDuelStage: undefined
    UpdatePeakDuelMatch: Message<'Res_Peak_Match'>
    UpdateSelfRaceInfo: Message<'Res_Peak_Rival'>
  }
  // Maps a view to the data it is opened with; undefined means that it takes none.
  interface Views {
    PeakDuelPage: PageTabData
    PeakDuelSignUpPanel: undefined
    PeakDuelRacePanel: undefined
    PeakDuelGuessPanel: undefined
    PeakDuelRankPanel: undefined
    PeakDuelMatchWin: undefined
    PeakDuelBattleSuccWin: ResultData
    PeakDuelBattleLoseWin: ResultData
    PeakDuelRecordWin: undefined
    PeakDuelAwardReviewWin: undefined
  }
}
