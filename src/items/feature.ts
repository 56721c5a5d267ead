import type { Message } from '../../proto'
import { SystemType } from '../app/items/GameEnum'
import { type ItemObject, itemKinds } from '../app/items/itemKinds'
import { feature, LayerType } from '../app/registry'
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

const { UI } = LayerType

export default feature({
  name: 'items',
  gui: 'bag',
  models: {
    1503: () => CommonModel,
    1504: () => BagModel,
  },
  shared: { BagVal },
  proxies: {
    bag: () => BagProxy,
  },
  views: {
    BagWin: { id: 401, layer: UI, load: () => import('./bag/BagWin') },
    BagPage: { id: 402, layer: UI, load: () => import('./bag/BagPage') },
    BagUseOneKeyWin: { id: 403, hide_below: 0, load: () => import('./bag/BagUseOneKeyWin') },
    ItemUseWin: { id: 404, hide_below: 0, load: () => import('./use/ItemUseWin') },
    ItemSellWin: { id: 405, hide_below: 0, load: () => import('./use/ItemSellWin') },
    ItemExchangeWin: { id: 406, hide_below: 0, load: () => import('./use/ItemExchangeWin') },
    ItemTipsWin: { id: 407, hide_below: 0, load: () => import('./tips/ItemTipsWin') },
    ItemTipsDropWin: { id: 408, hide_below: 0, load: () => import('./tips/ItemTipsDropWin') },
    ItemGetWayWin: { id: 409, hide_below: 0, load: () => import('./ways/ItemGetWayWin') },
    AllItemGetWayWin: { id: 410, hide_below: 0, load: () => import('./ways/ItemGetWayWin') },
    ItemGetWayRecommendedWin: { id: 411, hide_below: 0, load: () => import('./ways/ItemGetWayRecommendedWin') },
    ItemGetWayUseWin: { id: 412, hide_below: 0, load: () => import('./ways/ItemGetWayUseWin') },
    CommonGainWin: {
      id: 413,
      prefab: 'gui/common/CommonGainWin',
      hide_below: 0,
      load: () => import('./gain/CommonGainWin'),
    },
    CommonGainOnesWin: {
      id: 414,
      prefab: 'gui/common/CommonGainOnesWin',
      hide_below: 0,
      load: () => import('./gain/CommonGainOnesWin'),
    },
    CommonGainCoupleWin: {
      id: 415,
      prefab: 'gui/common/CommonGainCoupleWin',
      hide_below: 0,
      load: () => import('./gain/CommonGainCoupleWin'),
    },
  },
})

/** A partner that the award window presents. */
export interface GainedPartner {
  vo: ItemObject
  /** a tap is announced first */
  dispatchReadyClose?: boolean
  /** the first tap leads on to another partner */
  waitNext?: boolean
  noShowPop?: boolean
  fromCompose?: boolean
}
/** The line-up's options for him. */
export interface PresentedPartner {
  isReplace: boolean
  joinIndex: number
  code: number
  fromCompose?: boolean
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
    /** the server has closed or opened a feature */
    StopModelEvent: undefined
    ForceCloseYunYing: undefined
    /** an award window has closed */
    CommonGainWinClose: { type: number }
    /** the player wants the draw of that award type once more */
    ChouAgain: { type: number }
    /** the window that presents partners goes on with the next one */
    UpdateGainPartnerWin: GainedPartner
    /** it was tapped; it has closed, or another one that presents a thing */
    ReadyToCloseGainPartner: undefined
    CloseGainPartnerWin: number | PresentedPartner
    /** with the item that stood for the newcomer */
    CloseNewFairyWin: number
    CloseNewMatrixWin: number
    /** the item that was used in the tips is on its way */
    CloseItemDropWin: undefined
    /** the idle battle has reached another stage */
    ExploreGuankaUpdate: undefined
  }
  interface Views {
    /** everything that the player holds */
    BagWin: { tabIdx?: number } | undefined
    BagPage: { tabIdx?: number } | undefined
    BagUseOneKeyWin: undefined
    ItemUseWin: ItemVO
    ItemSellWin: ItemVO
    ItemExchangeWin: ItemVO
    ItemTipsWin: PropVO
    ItemTipsDropWin: ItemVO
    /** where an item comes from */
    ItemGetWayWin: ItemObject | null
    AllItemGetWayWin: ItemObject | null
    ItemGetWayRecommendedWin: ItemObject
    ItemGetWayUseWin: ItemObject
    CommonGainWin: Partial<Award>
    CommonGainOnesWin: { vo: ItemObject; type: number }
    CommonGainCoupleWin: ItemObject
    ExpChapterSucWin: Award
    IncubateGainWin: Award
    FairyTreeGainWin: Award
  }
}
