import type { ItemObject } from '../app/items/itemKinds'
import { feature } from '../app/registry'
import { BagModel } from './BagModel'
import { BagProxy } from './BagProxy'
import { CommonModel } from './CommonModel'

export default feature({
  name: 'items',
  models: {
    1503: () => CommonModel,
    1504: () => BagModel,
  },
  proxies: {
    bag: () => BagProxy,
  },
})

declare module '../app/registry' {
  interface Models {
    BagModel: BagModel
    CommonModel: CommonModel
  }
  interface Proxies {
    bag: BagProxy
  }
  interface Views {
    /** where an item comes from */
    ItemGetWayWin: ItemObject | null
  }
}
