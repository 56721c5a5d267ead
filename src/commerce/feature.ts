/*
 * Declares the commerce windows, home entries, models and commands to the app. Windows load
 * through dynamic imports when needed, and their data types are imported as types only, which
 * keeps the window code out of this module. Models are imported directly, since the entries read
 * them to decide on visibility and time left. The declarations at the end give the same names
 * their types.
 */
import { whileLeft } from '../app/homeEntries'
import { feature, models } from '../app/registry'
import { BuyShopModel } from './charge/BuyShopModel'
import type { SeveralData } from './charge/BuyShopWin'
import { ChargeModel } from './charge/ChargeModel'
import { DayChargeModel } from './charge/DayChargeModel'
import type { FirstChargeData } from './charge/FirstChargeWin'
import { FristChargeModel } from './charge/FristChargeModel'
import type { ChoiceData } from './gifts/ActCaiLiaoChooseWin'
import { ActCailiaoModel } from './gifts/ActCailiaoModel'
import { ActChaoZhiModel } from './gifts/ActChaoZhiModel'
import { CailiaoGiftModel } from './gifts/CailiaoGiftModel'
import { JuebanGiftModel } from './gifts/JuebanGiftModel'
import type { PackData } from './gifts/JuebanGiftWin'
import { KaiFuGiftModel } from './gifts/KaiFuGiftModel'
import type { OfferData } from './gifts/OfferWin'
import { ReviveGiftModel } from './gifts/ReviveGiftModel'
import { VipGiftModel } from './gifts/VipGiftModel'
import { PackGiftModel } from './PackGiftModel'
import type { PayAlertData } from './PayAlertWin'

/** Gives the seconds that are left for the gift that ends first. */
function limitedLeft(): number {
  // Each model reports its own shortest time. Values of 0 or less are dropped, as they would win
  // the minimum: 0, 300, 120 and 0 give 120. The check for an empty list is needed because
  // Math.min without arguments gives Infinity.
  const owners = [VipGiftModel.ins, KaiFuGiftModel.ins, CailiaoGiftModel.ins, ReviveGiftModel.ins]
  const times = owners.map((model) => model.getMinLeftTime()).filter((left) => left > 0)
  return times.length > 0 ? Math.min(...times) : 0
}

export default feature({
  name: 'commerce',
  gui: 'recharge',
  commands: { 推送礼包: 'gift vip 1', 急援礼包: 'gift revive 1', 通关贺礼: 'progress 1 10' },
  views: {
    LimitGiftWin: { id: 2103, load: () => import('./gifts/LimitGiftWin') },
    JuebanGiftWin: { id: 2104, load: () => import('./gifts/JuebanGiftWin') },
    ActPushGiftWin: { id: 2105, load: () => import('./gifts/ActPushGiftWin') },
    ReviveGiftWin: { id: 2165, load: () => import('./gifts/ReviveGiftWin') },
    PushGiftWin: { id: 2166, load: () => import('./gifts/PushGiftWin') },
    FirstRechargePage: {
      id: 2106,
      prefab: 'gui/firstcharge/FirstChargeWin',
      // The view is called FirstRechargePage but the class FirstChargeWin, so the class is picked
      // out of the module here.
      load: () => import('./charge/FirstChargeWin').then((file) => file.FirstChargeWin),
    },
    FirstPriviewWin: {
      id: 2107,
      hide_below: 0,
      prefab: 'gui/firstcharge/FirstPriviewWin',
      load: () => import('./charge/FirstPriviewWin'),
    },
    ActCailiaoWin: { id: 2108, load: () => import('./gifts/ActCailiaoWin') },
    ActCaiLiaoChooseWin: { id: 2109, hide_below: 0, load: () => import('./gifts/ActCaiLiaoChooseWin') },
    BuyShopWin: { id: 2102, hide_below: 0, load: () => import('./charge/BuyShopWin') },
    PayAlertWin: { id: 2101, hide_below: 0, load: () => import('./PayAlertWin') },
  },
  entries: {
    // Renames showBtn to show and passes the other fields on unchanged.
    FirstRechargePage: () => {
      const { showBtn, ...look } = FristChargeModel.ins.checkFirstShow()
      return { show: showBtn, ...look }
    },
    // One entry stands for the gifts of four models. The function is handed over uncalled, so the
    // time can be read afresh.
    LimitGiftWin: () => whileLeft(limitedLeft),
    JuebanGiftWin: () => whileLeft(() => JuebanGiftModel.ins.getMinLeftTime()),
    // Gives a time but no condition for showing, as the weekly packs start over each Monday.
    ActCailiaoWin: () => ({ timeHandler: () => ActCailiaoModel.ins.getLeftTime() }),
    ActPushGiftWin: () => whileLeft(() => models.WelfareModel.getMinTime()),
  },
  models: {
    // The factories return the class itself, not its instance.
    5: () => ChargeModel,
    41: () => DayChargeModel,
    48: () => BuyShopModel,
    64: () => PackGiftModel,
    108: () => ActChaoZhiModel,
    113: () => JuebanGiftModel,
    118: () => VipGiftModel,
    119: () => KaiFuGiftModel,
    123: () => CailiaoGiftModel,
    209: () => ReviveGiftModel,
    210: () => ActCailiaoModel,
    1523: () => FristChargeModel,
  },
})

/**
 * Code that reads models.X or opens a view by name is checked against these types, so a new model
 * or view needs its line here as well.
 */
declare module '../app/registry' {
  interface Models {
    ActCailiaoModel: ActCailiaoModel
    ActChaoZhiModel: ActChaoZhiModel
    BuyShopModel: BuyShopModel
    CailiaoGiftModel: CailiaoGiftModel
    ChargeModel: ChargeModel
    DayChargeModel: DayChargeModel
    FristChargeModel: FristChargeModel
    JuebanGiftModel: JuebanGiftModel
    KaiFuGiftModel: KaiFuGiftModel
    ReviveGiftModel: ReviveGiftModel
    VipGiftModel: VipGiftModel
  }
  // The type is the data that a view is opened with. Where undefined is allowed it opens without
  // any, whereas PayAlertWin, BuyShopWin and ActCaiLiaoChooseWin need theirs.
  interface Views {
    ActCailiaoWin: undefined
    ActCaiLiaoChooseWin: ChoiceData
    FirstRechargePage: FirstChargeData | undefined
    FirstPriviewWin: undefined
    LimitGiftWin: OfferData | undefined
    JuebanGiftWin: PackData | undefined
    ActPushGiftWin: OfferData | undefined
    ReviveGiftWin: OfferData | undefined
    PushGiftWin: OfferData | undefined
    PayAlertWin: PayAlertData
    /** choice of a count before a purchase */
    BuyShopWin: SeveralData
  }
}
