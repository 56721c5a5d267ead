/*
 * Registers the contest with the app: its views and their ids, model, proxy, icon on the home page
 * and ranking of past winners. The callbacks look up the model or proxy when they are called, not
 * while the feature is being registered. Views with a load function import their code on demand.
 * The declarations at the end give the same names their types for the whole app, so a renamed key
 * has to change in both places.
 */
import type { Message } from '../../../proto'
import { feature, LayerType } from '../../app/registry'
import { zq } from '../../app/zq'
import { RankEnum } from '../../ranks/RankEnum'
import type { PageTabData } from '../PanelPage'
import './tables'
import type { SideInfo } from './TopDuelDiceWin'
import { TopDuelModel } from './TopDuelModel'
import { TopDuelProxy } from './TopDuelProxy'
import type { TopData } from './TopDuelStore'

/** of the icon on the home page, while the contest runs */
const HALO = 51000360

export default feature({
  name: 'topDuel',
  views: {
    TopDuelPage: { id: 1680, underFight: true, layer: LayerType.UI, load: () => import('./TopDuelPage') },
    TopDuelRacePreviewPanel: 1681,
    TopDuelPredictPanel: 1682,
    TopDuelHallPanel: 1683,
    TopDuelSelfRacePanel: 1684,
    TopDuelDiceWin: { id: 1685, hide_below: 0, load: () => import('./TopDuelDiceWin') },
    TopDuelPredictTaskWin: { id: 1686, load: () => import('./TopDuelPredictTaskWin') },
    TopDuelInteractWin: { id: 1687, load: () => import('./TopDuelInteractWin') },
    TopDuelRankWin: { id: 1688, load: () => import('./TopDuelRankWin') },
    TopDuelRankTopWin: { id: 1689, load: () => import('./TopDuelRankTopWin') },
    TopDuelTipsWin: { id: 1690, load: () => import('./TopDuelTipsWin') },
  },
  models: { 215: () => TopDuelModel },
  proxies: { topDuel: () => TopDuelProxy },
  entries: {
    // Whether the icon shows is decided when this runs, while the two time functions ask the model
    // again at each call.
    TopDuelPage() {
      const model = TopDuelModel.ins
      const timeHandler = () => model.checkRemainTime()
      return { show: model.isOnMatch, eff1: HALO, timeHandler, timeText: () => model.showIconTimeTxt() }
    },
  },
  ranks: {
    [RankEnum.Type.TopDuelHistory]: {
      // The answer fills the winners that figure reads, so before it arrives there is no team to
      // show.
      ask: () => zq.proxy.topDuel.reqHistoryOrder(),
      own: () => TopDuelModel.ins.myRank,
      // The row's index is the place. A place without a stored winner, such as 0 for an unranked
      // row, gives null.
      figure: ({ index = 0 }) => TopDuelModel.ins.getRankItemByIndex(index)?.team ?? null,
      like: {
        // Likes are left as long as the number given is below the configured limit.
        isLeft: () => !TopDuelModel.ins.isLikeLimited,
        isGiven: ({ index = 0 }) => TopDuelModel.ins.checkIsLike(index),
        give: ({ index = 0 }) => zq.proxy.topDuel.reqLike(index),
      },
    },
  },
})

/**
 * Adds to the registry's interfaces by declaration merging; it exists only for type checks and
 * creates nothing at run time.
 */
declare module '../../app/registry' {
  interface Models {
    TopDuelModel: TopDuelModel
  }
  interface Proxies {
    topDuel: TopDuelProxy
  }
  interface GameEvents {
    UpdateRaceEnemy: undefined
    /** a step of the contest has begun */
    UpdateTopDuelStatus: undefined
    /**
     * The type is that of the event's body, and undefined means that the event carries none.
     */
    UpdateTopDuelGuessInfo: TopData
    UpdateSelfTopDuelRaceInfo: Message<'Res_Top_Rival'>
    UpdateTopDuelGuessPlayerInfo: Message<'Res_Top_Side'>
    /** the player wants to open the panel for guesses */
    TopDuelGotoGuess: undefined
  }
  // Each type is the data a view is opened with; the dice window, for example, needs both info and
  // type.
  interface Views {
    TopDuelPage: PageTabData
    TopDuelRacePreviewPanel: undefined
    TopDuelPredictPanel: undefined
    TopDuelHallPanel: undefined
    TopDuelSelfRacePanel: undefined
    TopDuelDiceWin: { readonly info: SideInfo; readonly type: number }
    TopDuelPredictTaskWin: undefined
    TopDuelInteractWin: undefined
    TopDuelRankWin: undefined
    TopDuelRankTopWin: undefined
    TopDuelTipsWin: undefined
  }
}
