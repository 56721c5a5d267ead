/*
 * Declares the two events of the fishing feature, the contest and its pass, each with its model
 * and its views. The models are imported with this module, whereas a view's module is loaded when
 * its function is called. The declaration at the end adds the contest's messages to the types of
 * `GameEvents` and does nothing at run time.
 */
import type { Message } from '../../../proto'
import { YunType } from '../../app/events/YunyingConst'
import { feature } from '../../app/registry'
import { FishingModel } from './FishingModel'
import { Yunying54Model } from './Yunying54Model'

export default feature({
  name: 'fishing',
  gui: 'yunying',
  events: {
    [YunType.Fishing]: {
      // The function puts off reading the class until a model is asked for.
      model: () => FishingModel,
      views: {
        FishingMainView: () => import('./FishingMainView'),
        FishingGroundView: () => import('./FishingGroundView'),
        FishingPackageView: () => import('./FishingPackageView'),
        FishingDispatchView: () => import('./FishingDispatchView'),
        FishingTujianView: () => import('./FishingTujianView'),
        FishingBaitView: () => import('./FishingBaitView'),
        FishingRateView: () => import('./FishingRateView'),
        FishingTaskView: () => import('./FishingTaskView'),
        FishingGainView: () => import('./FishingGainView'),
        FishItemTipView: () => import('./FishItemTipView'),
        FishingRankPanel: () => import('./FishingRankPanel'),
        FishingSingleRankView: () => import('./FishingSingleRankView'),
      },
    },
    [YunType.FishingOrder]: {
      // The pass is an event of its own, so its model and view are kept apart from those of the
      // contest.
      model: () => Yunying54Model,
      views: { Yunying54View: () => import('./Yunying54View') },
    },
  },
})

/**
 * Merges with the interface of the same name in the registry, so the path must keep pointing to
 * that module.
 */
declare module '../../app/registry' {
  interface GameEvents {
    FishingGroundInfo: Message<'Res_Fishing_Ground'>
    FishingFightInfo: Message<'Res_Fishing_Fight'>
    FishingSingleRank: Message<'Res_Fishing_Rank'>
    /** position that the player has lost */
    FishingGroundLose: number
    /** position, and the fish that was caught there */
    FishingIncomeInfo: { readonly key: number; readonly value: number }
    /** ground that the player wants to see */
    FishingChangeGround: number
    /** the look of the contest whose bait window is to close */
    FishingCloseView: string
    /**
     * Carries no data; the event itself is the whole message.
     */
    FishingGainPopViewClose: undefined
  }
}
