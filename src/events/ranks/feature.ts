/*
 * Declares what the app needs to know of the rankings: windows, the entry for the ranking page,
 * and two kinds of events with their models and views. Views are imported only when their loader
 * function runs, while the event models come in with this module.
 */
import { YunType } from '../../app/events/YunyingConst'
import { feature, LayerType, models } from '../../app/registry'
import { SawRedConst } from './loopRaces'
import type { RakingActData } from './RakingActPage'
import type { RankAwardsData } from './RankAwardsWin'
import { ChongBanRankModel, Yunying33Model } from './RankEventModel'
import './tables'

export default feature({
  name: 'eventRanks',
  gui: 'yunying',
  views: {
    RakingActPage: { id: 23500, layer: LayerType.UI, load: () => import('./RakingActPage') },
    RankAwardsWin: { id: 23501, hide_below: 0, load: () => import('./RankAwardsWin') },
    SawingLogsTip: { id: 23502, hide_below: 0, load: () => import('./SawingLogsTip') },
  },
  entries: {
    RakingActPage: ({ id }) => ({
      show: models.RankingModel.getActOpenId(id),
      reds: Object.values(SawRedConst),
      // A function, so the time left is worked out at each call.
      timeHandler: () => models.RankingModel.getLeftTimeById(id),
    }),
  },
  events: {
    [YunType.rank]: {
      model: () => ChongBanRankModel,
      views: { ChongBanRankPanel: () => import('./RankEventPanel') },
    },
    [YunType.WeekRank]: {
      model: () => Yunying33Model,
      views: { Yunying33View: () => import('./RankEventPanel') },
    },
  },
})

declare module '../../app/registry' {
  interface Views {
    RakingActPage: RakingActData
    RankAwardsWin: RankAwardsData
    /**
     * `last` may be left out, as the sample for this tip does.
     */
    SawingLogsTip: { readonly rankType: number; readonly last?: number }
  }
}
