import { feature } from '../app/registry'
import { AdModel } from './AdModel'
import { FuYuanModel } from './FuYuanModel'
import { OnceAwardModel } from './OnceAwardModel'
import type { PushGift } from './pushGifts'
import { ResearchProxy } from './ResearchProxy'
import { SevenDayModel } from './SevenDayModel'
import { SevenGoalModel } from './SevenGoalModel'
import { SevenGoalOrderModel } from './SevenGoalOrderModel'
import { SevenGoalShopModel } from './SevenGoalShopModel'
import './tables'
import { TaskAchievementModel } from './TaskAchievementModel'
import { TaskDailyModel } from './TaskDailyModel'
import { TaskProxy } from './TaskProxy'
import { WeekGiftModel } from './WeekGiftModel'
import { WelfareModel } from './WelfareModel'

export default feature({
  name: 'welfare',
  models: {
    15: () => TaskDailyModel,
    16: () => TaskAchievementModel,
    26: () => WelfareModel,
    55: () => WeekGiftModel,
    70: () => SevenDayModel,
    76: () => SevenGoalModel,
    77: () => SevenGoalShopModel,
    86: () => SevenGoalOrderModel,
    107: () => AdModel,
    131: () => FuYuanModel,
    208: () => OnceAwardModel,
  },
  proxies: {
    task: () => TaskProxy,
    research: () => ResearchProxy,
  },
})

declare module '../app/registry' {
  interface Models {
    AdModel: AdModel
    OnceAwardModel: OnceAwardModel
    SevenGoalOrderModel: SevenGoalOrderModel
    WelfareModel: WelfareModel
  }
  interface GameEvents {
    /** a gift for a while has come or gone */
    PushGiftUpdate: { end?: boolean; info: PushGift }
    /** what can be bought, and how often, has changed */
    GiftUpdateEvent: undefined
    /** a card with privileges was bought, claimed from or has run out */
    PrivilegeDataUpdate: undefined
    AdvertUpdate: undefined
  }
  interface Views {
    WelfarePage: unknown
  }
  interface Proxies {
    task: TaskProxy
    research: ResearchProxy
  }
}
