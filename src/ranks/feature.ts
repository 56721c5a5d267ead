/*
 * Registers the rankings with the app: their views, their model and a rule that writes the values
 * of the `Explore` ranking as names of stages. The views are imported when `load` runs, the model
 * at once. `ExploreModel` is looked up inside the rule, when a value is written.
 */
import { feature, LayerType, models } from '../app/registry'
import type { EventAwardsData } from './RankAwardsYunYingWin'
import { RankEnum } from './RankEnum'
import type { GuildAwardsData } from './RankGuildAwardsWin'
import { RankModel } from './RankModel'
import type { RankData } from './RankPage'

export default feature({
  name: 'ranks',
  gui: 'rank',
  views: {
    RankPage: { id: 1600, underFight: true, layer: LayerType.UI, load: () => import('./RankPage') },
    RankWin: { id: 1601, load: () => import('./RankWin') },
    RankGuildAwardsWin: { id: 1602, hide_below: 0, load: () => import('./RankGuildAwardsWin') },
    RankAwardsYunYingWin: { id: 1603, hide_below: 0, load: () => import('./RankAwardsYunYingWin') },
  },
  models: { 1510: () => RankModel },
  ranks: { [RankEnum.Type.Explore]: { words: (stage) => models.ExploreModel.getGkName(stage) } },
})

/**
 * Adds the types to the registry; `undefined` lets `RankPage` and `RankWin` open without data.
 */
declare module '../app/registry' {
  interface Models {
    RankModel: RankModel
  }
  interface Views {
    RankPage: RankData | undefined
    RankWin: RankData | undefined
    RankGuildAwardsWin: GuildAwardsData
    RankAwardsYunYingWin: EventAwardsData
  }
}
