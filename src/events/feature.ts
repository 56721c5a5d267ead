import type { Message } from '../../proto'
import { feature } from '../app/registry'
import { ActivityProxy } from './ActivityProxy'
import { ActLoopModel } from './ActLoopModel'
import { ActLoopTreeModel } from './ActLoopTreeModel'
import { ImmortalsModel } from './ImmortalsModel'
import { JinDan1Model } from './JinDan1Model'
import { JinDanModel } from './JinDanModel'
import { NvWaBuTianModel } from './NvWaBuTianModel'
import { NvWaBuTianOrderModel } from './NvWaBuTianOrderModel'
import { NvWaBuTianShopModel } from './NvWaBuTianShopModel'
import { PanGuChuangShiModel } from './PanGuChuangShiModel'
import { PanGuChuangShiOrderModel } from './PanGuChuangShiOrderModel'
import { PanGuChuangShiShopModel } from './PanGuChuangShiShopModel'
import { RankingModel } from './RankingModel'
import { YunModel } from './YunModel'
import { YunProxy } from './YunProxy'

export default feature({
  name: 'events',
  models: {
    38: () => RankingModel,
    69: () => ImmortalsModel,
    74: () => ActLoopModel,
    89: () => NvWaBuTianModel,
    90: () => NvWaBuTianShopModel,
    91: () => NvWaBuTianOrderModel,
    97: () => PanGuChuangShiModel,
    98: () => PanGuChuangShiShopModel,
    99: () => PanGuChuangShiOrderModel,
    120: () => ActLoopTreeModel,
    217: () => JinDanModel,
    218: () => JinDan1Model,
    9999: () => YunModel,
  },
  proxies: {
    activity: () => ActivityProxy,
    yunProxy: () => YunProxy,
  },
})

declare module '../app/registry' {
  interface GameEvents {
    /** something was bought with what the player holds */
    ResVelmoraBuy: Message<'Res_Buy'>
    /** more events have begun */
    ActLoppUpdateTab: undefined
  }
  interface Models {
    ActLoopModel: ActLoopModel
    ImmortalsModel: ImmortalsModel
    NvWaBuTianOrderModel: NvWaBuTianOrderModel
    PanGuChuangShiOrderModel: PanGuChuangShiOrderModel
    RankingModel: RankingModel
    YunModel: YunModel
  }
  interface Proxies {
    activity: ActivityProxy
    yunProxy: YunProxy
  }
}
