/*
 * Registers the shops as one feature: four windows, two models and a proxy. The code of a window
 * is imported when its `load` is called, whereas the models and the proxy are imported along with
 * this module. The `declare module` block gives the same names their types.
 */
import { feature, LayerType } from '../../app/registry'
import type { ShopBuyData } from './ShopBuyWin'
import { type AutoBuyEntry, ShopModel } from './ShopModel'
import { ShopProxy } from './ShopProxy'
import { ShopRemindModel } from './ShopRemindModel'
import type { ShopWinData } from './ShopWin'

export default feature({
  name: 'shops',
  gui: 'shop',
  views: {
    ShopWin: { id: 2150, layer: LayerType.UI, load: () => import('./ShopWin') },
    ShopBuyWin: { id: 2151, hide_below: 0, load: () => import('./ShopBuyWin') },
    ShopAutoBuyWin: { id: 2152, hide_below: 0, load: () => import('./ShopAutoBuyWin') },
    ShopRemindWin: { id: 2153, hide_below: 0, load: () => import('./ShopRemindWin') },
  },
  models: {
    // The function puts off reading the class until it is called; amid circular imports the
    // binding might not be set yet while modules load.
    219: () => ShopRemindModel,
    1515: () => ShopModel,
  },
  proxies: { shop: () => ShopProxy },
})

declare module '../../app/registry' {
  interface Models {
    ShopModel: ShopModel
    ShopRemindModel: ShopRemindModel
  }
  interface Proxies {
    shop: ShopProxy
  }
  interface Views {
    /** shop that is selected first */
    ShopWin: ShopWinData | null | undefined
    ShopBuyWin: ShopBuyData
    ShopAutoBuyWin: undefined
    ShopRemindWin: { readonly shop_id?: number | string } | undefined
  }
  interface GameEvents {
    /** goods were chosen for automatic purchase, or removed from it */
    ShopAutoBuyCheck: AutoBuyEntry
  }
}
