import { feature } from '../app/registry'
import { ActCailiaoModel } from './ActCailiaoModel'
import { ActChaoZhiModel } from './ActChaoZhiModel'
import { AuctionProxy } from './AuctionProxy'
import { BuyShopModel } from './BuyShopModel'
import { CailiaoGiftModel } from './CailiaoGiftModel'
import { ChargeModel } from './ChargeModel'
import { DayChargeModel } from './DayChargeModel'
import { FristChargeModel } from './FristChargeModel'
import { JuebanGiftModel } from './JuebanGiftModel'
import { KaiFuGiftModel } from './KaiFuGiftModel'
import { PackGiftModel } from './PackGiftModel'
import type { PayAlertData } from './PayAlertWin'
import { Privilege1Model } from './Privilege1Model'
import { Privilege2Model } from './Privilege2Model'
import { Privilege3Model } from './Privilege3Model'
import { Privilege4Model } from './Privilege4Model'
import { Privilege5Model } from './Privilege5Model'
import { Privilege6Model } from './Privilege6Model'
import { Privilege7Model } from './Privilege7Model'
import { Privilege8Model } from './Privilege8Model'
import { ReviveGiftModel } from './ReviveGiftModel'
import { ShopModel } from './ShopModel'
import { ShopProxy } from './ShopProxy'
import { ShopRemindModel } from './ShopRemindModel'
import { SixGiftModel } from './SixGiftModel'
import { SVIPShopModel } from './SVIPShopModel'
import { VipGiftModel } from './VipGiftModel'
import { XianShiGiftModel } from './XianShiGiftModel'

export default feature({
  name: 'commerce',
  gui: 'recharge',
  views: {
    PayAlertWin: { id: 2101, hide_below: 0, load: () => import('./PayAlertWin') },
  },
  models: {
    5: () => ChargeModel,
    34: () => Privilege1Model,
    35: () => Privilege2Model,
    36: () => Privilege3Model,
    37: () => Privilege4Model,
    41: () => DayChargeModel,
    48: () => BuyShopModel,
    52: () => XianShiGiftModel,
    64: () => PackGiftModel,
    71: () => Privilege5Model,
    84: () => Privilege6Model,
    96: () => Privilege8Model,
    103: () => Privilege7Model,
    108: () => ActChaoZhiModel,
    110: () => SixGiftModel,
    113: () => JuebanGiftModel,
    118: () => VipGiftModel,
    119: () => KaiFuGiftModel,
    123: () => CailiaoGiftModel,
    209: () => ReviveGiftModel,
    210: () => ActCailiaoModel,
    219: () => ShopRemindModel,
    222: () => SVIPShopModel,
    1515: () => ShopModel,
    1523: () => FristChargeModel,
  },
  proxies: {
    shop: () => ShopProxy,
    auction: () => AuctionProxy,
  },
})

declare module '../app/registry' {
  interface Models {
    BuyShopModel: BuyShopModel
    ChargeModel: ChargeModel
    DayChargeModel: DayChargeModel
    JuebanGiftModel: JuebanGiftModel
    Privilege1Model: Privilege1Model
    Privilege4Model: Privilege4Model
    Privilege6Model: Privilege6Model
    Privilege8Model: Privilege8Model
    SVIPShopModel: SVIPShopModel
    ShopModel: ShopModel
    ShopRemindModel: ShopRemindModel
  }
  interface Proxies {
    shop: ShopProxy
    auction: AuctionProxy
  }
  interface Views {
    PayAlertWin: PayAlertData
    /** choice of a count before a purchase */
    BuyShopWin: unknown
    /** the pass of an event */
    PrivilegeBuy2Win: unknown
    /** tokens that raise a pass */
    PriivilegeShopBuyWin: unknown
  }
}
