/*
 * Declares to the app what the welfare feature consists of: its windows, the entries that lead to
 * them, its models and its proxies. Windows are loaded by dynamic imports when their loader is
 * called, whereas models and proxies are imported at once because entries read them before a
 * window exists. The declaration at the end merges the same names into the registry's interfaces,
 * so code elsewhere gets typed models, events and window parameters. A new member therefore needs
 * both its place in the feature object and its line in the matching interface.
 */
import { whileLeft } from '../app/homeEntries'
import type { PushGift } from '../app/items/pushGifts'
import { feature, LayerType } from '../app/registry'
import type { Vec2 } from '../engine'
import { AdModel } from './AdModel'
import type { OrderOffer } from './goals/passOffer'
import { SevenGoalModel } from './goals/SevenGoalModel'
import { SevenGoalOrderModel } from './goals/SevenGoalOrderModel'
import { SevenGoalShopModel } from './goals/SevenGoalShopModel'
import { OnceAward, OnceAwardModel } from './once/OnceAwardModel'
import type { OptionData } from './research/ResearchItem'
import { ResearchModel } from './research/ResearchModel'
import { ResearchProxy } from './research/ResearchProxy'
import { SevenDayModel } from './sevenDays/SevenDayModel'
import type { AdGiftRow } from './tables'
import { TaskAchievementModel } from './tasks/TaskAchievementModel'
import { TaskDailyModel } from './tasks/TaskDailyModel'
import { TaskProxy } from './tasks/TaskProxy'
import { WelfareModel } from './WelfareModel'

export default feature({
  name: 'welfare',
  views: {
    TaskWin: { id: 2200, load: () => import('./tasks/TaskWin') },
    SevenDayPage: {
      id: 2201,
      prefab: 'gui/welfare/SevenSignWin',
      // This loader resolves to the class itself, while the others resolve to the whole module.
      load: () => import('./sevenDays/SevenSignWin').then((file) => file.SevenSignWin),
    },
    SevenGoalPage: {
      // 2202 is the number of a help text about divine powers
      id: 2212,
      layer: LayerType.UI,
      prefab: 'gui/sevengoal/SevenGoalPage',
      load: () => import('./goals/SevenGoalPage'),
    },
    SevenGoalOrderWin: {
      id: 2203,
      hide_below: 0,
      prefab: 'gui/sevengoal/SevenGoalOrderWin',
      load: () => import('./goals/SevenGoalOrderWin'),
    },
    SevenGoalOrderBuyWin: {
      id: 2204,
      hide_below: 0,
      prefab: 'gui/sevengoal/SevenGoalOrderBuyWin',
      load: () => import('./goals/SevenGoalOrderBuyWin'),
    },
    ResearchWin: { id: 2205, load: () => import('./research/ResearchWin') },
    DyLeftBarWin: { id: 2206, load: () => import('./once/LeftBarWin') },
    TbLeftBarWin: { id: 2207, load: () => import('./once/LeftBarWin') },
    EvaluateScoreWin: { id: 2208, load: () => import('./once/EvaluateScoreWin') },
    GiftCodeWin: { id: 2209, load: () => import('./once/GiftCodeWin') },
    AdvertAlertWin: { id: 2210, hide_below: 0, load: () => import('./ads/watchGift') },
    AdTequanWin: { id: 2211, hide_below: 0, load: () => import('./ads/watchRights') },
  },
  entries: {
    SevenDayPage: () => {
      const model = SevenDayModel.ins
      const isLeft = !model.checkComplete()
      if (isLeft) {
      }
      return { show: isLeft }
    },
    // The time is passed as a function, so `whileLeft` can read it anew instead of keeping the
    // value from one moment.
    SevenGoalPage: () => {
      return whileLeft(() => SevenGoalModel.ins.getTimer())
    },
    // Yields one entry for each survey info, and none for an empty list. Each carries just the
    // `code` that the window takes as its parameter.
    ResearchWin: () => ResearchModel.ins.infos.map(({ code }) => ({ code })),
    // The entry stays until the award for rating has been received.
    EvaluateScoreWin: () => ({ show: !OnceAwardModel.ins.isGetAward(OnceAward.rating) }),
  },
  models: {
    // Each number is the key of one model, so a duplicate would clash with another entry. The
    // arrow functions put off reading the class until they are called, which keeps circular
    // imports from failing while modules load.
    15: () => TaskDailyModel,
    16: () => TaskAchievementModel,
    26: () => WelfareModel,
    70: () => SevenDayModel,
    76: () => SevenGoalModel,
    77: () => SevenGoalShopModel,
    86: () => SevenGoalOrderModel,
    107: () => AdModel,
    208: () => OnceAwardModel,
  },
  otherModels: [() => ResearchModel],
  proxies: {
    // These keys have to equal those in the `Proxies` interface below, as the types are written
    // separately.
    task: () => TaskProxy,
    research: () => ResearchProxy,
  },
})

/**
 * Interfaces of the same name merge, so this adds to the registry's types and leaves no code at
 * run time. The compiler doesn't compare it with the feature object above.
 */
declare module '../app/registry' {
  interface Models {
    AdModel: AdModel
    OnceAwardModel: OnceAwardModel
    /**
     * This model has no number above; it is listed under `otherModels`.
     */
    ResearchModel: ResearchModel
    SevenDayModel: SevenDayModel
    SevenGoalModel: SevenGoalModel
    SevenGoalOrderModel: SevenGoalOrderModel
    SevenGoalShopModel: SevenGoalShopModel
    TaskAchievementModel: TaskAchievementModel
    TaskDailyModel: TaskDailyModel
    WelfareModel: WelfareModel
  }
  // Maps each event to the type of its payload; `undefined` marks events that are sent without
  // one, as WelfareModel does with `PrivilegeDataUpdate`.
  interface GameEvents {
    /** the offer of a pushed gift has begun or ended */
    PushGiftUpdate: { end?: boolean; info: PushGift }
    /** a card with privileges was bought, its award was claimed, or its time is over */
    PrivilegeDataUpdate: undefined
    /** the welfare page opens this tab */
    WelfareJump: number
    /** the points of a task fly to the chests: from this place, for this task, on this track */
    UpdateTaskScore: readonly [from: Vec2, id: number, track: number]
    TaskLineId: string
    TaskActiveListIconAmin: undefined
    GoOpenLeftMenu: undefined
    /** a page of offers was closed, so its open questions close, too */
    AlertWinClose: undefined
    /** the player has chosen this option; a question with one answer drops the former one */
    ResearchSelected: OptionData
    /**
     * The payload is the number of the tab; AdvertView sends 12 when the page is already on top.
     */
    PrivilegePageChangeTab: number
  }
  // Maps each window to the parameter it is opened with. AdvertAlertWin, for example, receives the
  // row of the tapped gift and reads it as `_vdata`.
  interface Views {
    TaskWin: undefined
    SevenDayPage: undefined
    /**
     * The tab may be left out, or the whole parameter.
     */
    SevenGoalPage: { readonly tabIdx?: number } | undefined
    SevenGoalOrderWin: undefined
    SevenGoalOrderBuyWin: OrderOffer
    ResearchWin: { readonly code: string }
    DyLeftBarWin: undefined
    TbLeftBarWin: undefined
    EvaluateScoreWin: undefined
    GiftCodeWin: undefined
    AdvertAlertWin: AdGiftRow
    AdTequanWin: undefined
  }
  interface Proxies {
    task: TaskProxy
    research: ResearchProxy
  }
}
