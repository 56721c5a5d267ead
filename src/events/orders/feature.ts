/*
 * Registers two sets of pages, order windows and models that are built alike. The models are
 * imported at once, because the home entries ask them for their timers, while pages and windows
 * are loaded on demand. The type declarations at the end tell the registry which models exist and
 * which data each view is opened with.
 */
import { whileLeft } from '../../app/homeEntries'
import { feature, LayerType } from '../../app/registry'
import type { OrderOffer } from '../../welfare/goals/passOffer'
import { NvWaBuTianModel, NvWaBuTianOrderModel, NvWaBuTianShopModel } from './nvWa'
import { PanGuChuangShiModel, PanGuChuangShiOrderModel, PanGuChuangShiShopModel } from './panGu'

export default feature({
  name: 'orders',
  gui: 'sevengoal',
  views: {
    NvWaBuTianPage: {
      id: 23110,
      layer: LayerType.UI,
      // The pages of both sets live in one module, so the export has to be picked by name after
      // loading.
      load: () => import('./pages').then((file) => file.NvWaBuTianPage),
    },
    NvWaBuTianOrderWin: {
      id: 23111,
      hide_below: 0,
      load: () => import('./windows').then((file) => file.NvWaBuTianOrderWin),
    },
    NvWaBuTianOrderBuyWin: {
      id: 23112,
      hide_below: 0,
      load: () => import('./windows').then((file) => file.NvWaBuTianOrderBuyWin),
    },
    PanGuChuangShiPage: {
      id: 23113,
      layer: LayerType.UI,
      load: () => import('./pages').then((file) => file.PanGuChuangShiPage),
    },
    PanGuChuangShiOrderWin: {
      id: 23114,
      hide_below: 0,
      load: () => import('./windows').then((file) => file.PanGuChuangShiOrderWin),
    },
    PanGuChuangShiOrderBuyWin: {
      id: 23115,
      hide_below: 0,
      load: () => import('./windows').then((file) => file.PanGuChuangShiOrderBuyWin),
    },
  },
  entries: {
    // The entry depends on the time left. `ins` is read inside the function, so the model is not
    // asked for while this feature is being defined.
    NvWaBuTianPage: () => {
      return whileLeft(() => NvWaBuTianModel.ins.getTimer())
    },
    PanGuChuangShiPage: () => {
      return whileLeft(() => PanGuChuangShiModel.ins.getTimer())
    },
  },
  models: {
    // Each number is the key under which the registry finds a model, so it must stay unique within
    // this list.
    89: () => NvWaBuTianModel,
    90: () => NvWaBuTianShopModel,
    91: () => NvWaBuTianOrderModel,
    97: () => PanGuChuangShiModel,
    98: () => PanGuChuangShiShopModel,
    99: () => PanGuChuangShiOrderModel,
  },
})

/**
 * `undefined` is allowed, so a page can be opened without naming a tab.
 */
type PageData = { readonly tabIdx?: number } | undefined

declare module '../../app/registry' {
  interface Models {
    NvWaBuTianModel: NvWaBuTianModel
    NvWaBuTianOrderModel: NvWaBuTianOrderModel
    PanGuChuangShiModel: PanGuChuangShiModel
    PanGuChuangShiOrderModel: PanGuChuangShiOrderModel
  }
  // The windows for buying need an offer when they are opened, whereas the order windows take no
  // data.
  interface Views {
    NvWaBuTianPage: PageData
    NvWaBuTianOrderWin: undefined
    NvWaBuTianOrderBuyWin: OrderOffer
    PanGuChuangShiPage: PageData
    PanGuChuangShiOrderWin: undefined
    PanGuChuangShiOrderBuyWin: OrderOffer
  }
}
