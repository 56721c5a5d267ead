/*
 * Makes both halls known to the app: views with their ids, models, proxies and the entries that
 * open the pages. The object passed to `feature` works at runtime, and the `declare module` block
 * below gives the same names their types. A new view needs a line in both. Views given as a bare
 * number have an id for links but no prefab or loader here, because `HallPage` loads the views of
 * its tabs itself.
 */
import { whileLeft } from '../../../app/homeEntries'
import { feature, LayerType } from '../../../app/registry'
import { DemonMonkeyAscendModel } from './DemonMonkeyAscendModel'
import { DemonMonkeyFallModel } from './DemonMonkeyFallModel'
import { DemonMonkeyModel } from './DemonMonkeyModel'
import { FairyDemonHallModel } from './FairyDemonHallModel'
import { FairyDemonModel } from './FairyDemonModel'
import { DemonMonkeyLimitedBuyModel, FairyDemonLimitBuyModel } from './HallPackModel'
import type { HallPageData } from './HallPage'
import type { HallPurchase } from './HallPurchaseWin'
import { DemonMonkeyProxy, FairyDemonHallProxy } from './proxies'

/**
 * These two build the settings shared by the windows of a hall. `monkey('DemonMonkeyTargetWin')`
 * gives the path `gui/demonMonkey/DemonMonkeyTargetWin`, which has to match a path passed to
 * `prefab`.
 */
const monkey = (name: string) => ({ hide_below: 0, prefab: `gui/demonMonkey/${name}` })
const fairy = (name: string) => ({ hide_below: 0, prefab: `gui/fairyDemonHall/${name}` })

export default feature({
  name: 'halls',
  views: {
    DemonMonkeyPage: {
      id: 25001,
      layer: LayerType.UI,
      prefab: 'gui/demonMonkey/DemonMonkeyPage',
      // The dynamic import fetches the page's code when `load` is called, not at registration. The
      // imports of types above are erased, so they don't load it earlier.
      load: () => import('./DemonMonkeyPage'),
    },
    // ids of tabs
    DemonMonkeyAscendView: 25002,
    DemonMonkeyLimitBuyView: 25003,
    DemonMonkeyTargetWin: { id: 25004, ...monkey('DemonMonkeyTargetWin'), load: () => import('./HallTargetWin') },
    DemonMonkeyFallWishSelectedWin: {
      id: 25005,
      ...monkey('DemonMonkeyFallWishSelectedWin'),
      load: () => import('./HallWishWin'),
    },
    DemonMonkeyLimitedCoinBuyWin: {
      id: 25006,
      ...monkey('DemonMonkeyLimitedCoinBuyWin'),
      // This module holds the windows of both halls, so 25016 names it too. A second import
      // returns the module that is already loaded.
      load: () => import('./HallPurchaseWin'),
    },
    FairyDemonPage: {
      id: 25011,
      layer: LayerType.UI,
      prefab: 'gui/fairyDemonHall/FairyDemonPage',
      load: () => import('./FairyDemonPage'),
    },
    FairyDemonLimitBuyView: 25012,
    FairyDemonAscendView: 25013,
    FairyDemonTargetWin: { id: 25014, ...fairy('FairyDemonTargetWin'), load: () => import('./HallTargetWin') },
    FairyDemonHallWishSelectedWin: {
      id: 25015,
      ...fairy('FairyDemonHallWishSelectedWin'),
      load: () => import('./HallWishWin'),
    },
    FairyDemonLimitedCoinBuyWin: {
      id: 25016,
      ...fairy('FairyDemonLimitedCoinBuyWin'),
      load: () => import('./HallPurchaseWin'),
    },
    FairyDemonAdvWin: { id: 25017, ...fairy('FairyDemonAdvWin'), load: () => import('./FairyDemonAdvWin') },
  },
  models: {
    // Functions put off reading a class until it is needed, which matters if modules import each
    // other in a circle.
    230: () => DemonMonkeyLimitedBuyModel,
    231: () => DemonMonkeyFallModel,
    232: () => DemonMonkeyAscendModel,
    248: () => FairyDemonLimitBuyModel,
    249: () => FairyDemonHallModel,
  },
  otherModels: [() => DemonMonkeyModel, () => FairyDemonModel],
  proxies: {
    demonMonkey: () => DemonMonkeyProxy,
    fairyDemonHall: () => FairyDemonHallProxy,
  },
  entries: {
    // The inner function reads `left` anew at each call, so an end time that the server sends
    // later still takes effect.
    DemonMonkeyPage: () => whileLeft(() => DemonMonkeyModel.ins.left),
    FairyDemonPage: () => whileLeft(() => FairyDemonModel.ins.left),
  },
})

/**
 * Adds members to the interfaces of the registry for the type checker and does nothing at runtime.
 * The path must lead to the same module as the import at the top.
 */
declare module '../../../app/registry' {
  interface Models {
    DemonMonkeyAscendModel: DemonMonkeyAscendModel
    DemonMonkeyFallModel: DemonMonkeyFallModel
    FairyDemonHallModel: FairyDemonHallModel
    FairyDemonModel: FairyDemonModel
  }
  interface Proxies {
    demonMonkey: DemonMonkeyProxy
    fairyDemonHall: FairyDemonHallProxy
  }
  // The type of a view is the data it is opened with. `HallPackItem` passes `{ id }` to a purchase
  // window, which fits `HallPurchase`; `undefined` means that the view takes none.
  interface Views {
    DemonMonkeyPage: HallPageData
    DemonMonkeyAscendView: undefined
    DemonMonkeyLimitBuyView: undefined
    DemonMonkeyTargetWin: undefined
    DemonMonkeyFallWishSelectedWin: undefined
    DemonMonkeyLimitedCoinBuyWin: HallPurchase
    FairyDemonPage: HallPageData
    FairyDemonLimitBuyView: undefined
    FairyDemonAscendView: undefined
    FairyDemonTargetWin: undefined
    FairyDemonHallWishSelectedWin: undefined
    FairyDemonLimitedCoinBuyWin: HallPurchase
    FairyDemonAdvWin: undefined
  }
}
