/*
 * Registers the shared hosts of events and the models and proxies behind them. Four event types
 * get a model and a view here. View code is fetched by import() when its loader is called, while
 * the models and proxies come in with this module. The entry for a map leads to its page and
 * carries the red dots of the map's events. The merged interfaces at the end type the messages,
 * window data and instances that go through the registry.
 */
import type { Message } from '../../proto'
import { YunUtils } from '../app/events/YunUtils'
import { YunType } from '../app/events/YunyingConst'
import { whileLeft } from '../app/homeEntries'
import { feature, LayerType, models, UIID } from '../app/registry'
import { zq } from '../app/zq'
import { ActivityProxy } from './ActivityProxy'
import { LimitedBuyModel } from './buy/LimitedBuyModel'
import type { CoinBuyData } from './buy/LimitedCoinBuyWin'
import { LoginDailyModel, LoginDay2Model, LoginDayModel } from './days/LoginDayModel'
import type { EventPageData } from './hosts/YunyingPage'
import type { EventWinData } from './hosts/YunyingWin'
import { RankingModel } from './RankingModel'
import { YunModel } from './YunModel'
import { YunProxy } from './YunProxy'

export default feature({
  name: 'events',
  gui: 'yunying',
  commands: { 活动天数: 'event 200101 day 3' },
  views: {
    YunyingPage: { id: 23001, underFight: true, layer: LayerType.UI, load: () => import('./hosts/YunyingPage') },
    YunyingWin: { id: 23002, load: () => import('./hosts/YunyingWin') },
    YunyingExtraWin: { id: 23003, multiple: true, hide_below: 0, load: () => import('./hosts/YunyingExtraWin') },
    YunyingExtraPage: { id: 23004, hide_below: 0, load: () => import('./hosts/YunyingExtraWin') },
    YunyingServerMergerPage: {
      id: 23005,
      layer: LayerType.UI,
      load: () => import('./hosts/YunyingServerMergerPage'),
    },
    LimitedCoinBuyWin: { id: 23006, hide_below: 0, load: () => import('./buy/LimitedCoinBuyWin') },
  },
  events: {
    [YunType.LimitedBuyView]: {
      // The class is named inside a function, so the binding is read when the function is called,
      // not while modules that import each other are still loading.
      model: () => LimitedBuyModel,
      views: { LimitedBuyView: () => import('./buy/LimitedBuyView') },
    },
    [YunType.Login]: {
      model: () => LoginDayModel,
      views: { LoginDayView: () => import('./days/LoginDayView') },
    },
    [YunType.Login2]: {
      model: () => LoginDay2Model,
      views: { LoginDay2View: () => import('./days/LoginDay2View') },
    },
    [YunType.LoginDaily]: {
      model: () => LoginDailyModel,
      views: { LoginDailyView: () => import('./days/LoginDailyView') },
    },
  },
  entries: {
    // One map number serves throughout: it finds the map's rows, gives the time left, and becomes
    // the data of the opened page.
    YunyingServerMergerPage: ({ id }) => {
      // Inside this function the name means the instance from the registry and hides the imported
      // class.
      const { YunModel } = models
      // A map without rows gives an empty list, so the entry has no red dots instead of failing.
      const events = zq.cfg.get('ActivityTotal').get('MapSkin').get(id)?.values ?? []
      return {
        ...whileLeft(() => YunModel.checkActsLeftTime(id)),
        reds: events.map(({ cid }) => YunUtils.getRedId(cid)),
        onTap: () => zq.module.open(UIID.YunyingServerMergerPage, id),
      }
    },
  },
  models: {
    38: () => RankingModel,
    9999: () => YunModel,
  },
  proxies: {
    activity: () => ActivityProxy,
    yunProxy: () => YunProxy,
  },
})

declare module '../app/registry' {
  interface GameEvents {
    /** the player has bought a charge with items */
    ResVelmoraBuy: Message<'Res_Buy'>
    /** the event is over, or has nothing more to show */
    RemoveYYActivity: { readonly id: number }
    /** the server has sent new data of this event */
    UpdateActivity: number
    /** the page of events shall select this event */
    SelectedView: number
    /** answer to an action in an event */
    YunAction: Message<'Res_Event_Action'>
    YunyingRecordUpdate: Message<'Res_Event_Record'>
    /**
     * YunyingWin listens under the uuid of the view it loaded, so a view with uuid abc closes just
     * its own window with CloseYunyingWin_abc.
     */
    [closing: `CloseYunyingWin_${string}`]: undefined
  }
  interface Views {
    YunyingPage: EventPageData
    YunyingWin: EventWinData
    YunyingExtraWin: EventWinData
    YunyingExtraPage: EventWinData
    /** number of the map */
    YunyingServerMergerPage: number
    LimitedCoinBuyWin: CoinBuyData
  }
  interface Models {
    RankingModel: RankingModel
    YunModel: YunModel
  }
  interface Proxies {
    activity: ActivityProxy
    yunProxy: YunProxy
  }
}
