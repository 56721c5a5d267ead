import type { Message } from '../../proto'
import { SystemType } from '../app/items/GameEnum'
import { type ItemObject, itemKinds } from '../app/items/itemKinds'
import { feature } from '../app/registry'
import { BagModel, BagVal } from './BagModel'
import { BagProxy } from './BagProxy'
import { CommonModel } from './CommonModel'
import { GoodVO } from './GoodVO'
import type { Award } from './gain/award'
import type { AwardEvents } from './gain/awardRoutes'
import { ItemVO } from './ItemVO'
import type { PropVO } from './PropVO'

itemKinds({
  [SystemType.Item]: { make: ({ code, count }) => new ItemVO({ code, count: String(count) }) },
  [SystemType.Goods]: { make: (entry) => new GoodVO(entry) },
})

export default feature({
  name: 'items',
  models: {
    1503: () => CommonModel,
    1504: () => BagModel,
  },
  shared: { BagVal },
  proxies: {
    bag: () => BagProxy,
  },
})

/** A draw's award, with the word on its button. */
interface DrawGain {
  msg: Award
  btnText?: string
  multMark?: number
}

declare module '../app/registry' {
  interface Models {
    BagModel: BagModel
    CommonModel: CommonModel
  }
  interface Shared {
    BagVal: typeof BagVal
  }
  interface Proxies {
    bag: BagProxy
  }
  interface GameEvents extends AwardEvents {
    /** a currency or material has changed */
    BagMaterialUpdate: Message<'Res_Item_Info'>
    /** anything else in the bag has changed */
    BagItemUpdate: PropVO
    /** the fight's award has come */
    BattleAwardUpdate: undefined
    /** the server has closed or opened a feature */
    StopModelEvent: undefined
    ForceCloseYunYing: undefined
    /** the idle battle has reached another stage */
    ExploreGuankaUpdate: undefined
  }
  interface Views {
    /** where an item comes from */
    ItemGetWayWin: ItemObject | null
    CommonGainWin: Partial<Award>
    ExpChapterSucWin: Award
    IncubateGainWin: Award
    FairyTreeGainWin: Award
    PrayTreeFlipWin: Award
    PrayTreeGainWin: DrawGain
    WeekPrayTreeGainWin: DrawGain
  }
}
