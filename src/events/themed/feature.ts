import { feature } from '../../app/registry'
import { DemonMonkeyAscendModel } from './DemonMonkeyAscendModel'
import { DemonMonkeyFallModel } from './DemonMonkeyFallModel'
import { DemonMonkeyLimitedBuyModel } from './DemonMonkeyLimitedBuyModel'
import { DemonMonkeyProxy } from './DemonMonkeyProxy'
import { FairyDemonHallModel } from './FairyDemonHallModel'
import { FairyDemonHallProxy } from './FairyDemonHallProxy'
import { FairyDemonLimitBuyModel } from './FairyDemonLimitBuyModel'
import { FuXingLaiLinModel } from './FuXingLaiLinModel'

export default feature({
  name: 'themed',
  models: {
    92: () => FuXingLaiLinModel,
    230: () => DemonMonkeyLimitedBuyModel,
    231: () => DemonMonkeyFallModel,
    232: () => DemonMonkeyAscendModel,
    248: () => FairyDemonLimitBuyModel,
    249: () => FairyDemonHallModel,
  },
  proxies: {
    demonMonkey: () => DemonMonkeyProxy,
    fairyDemonHall: () => FairyDemonHallProxy,
  },
})

declare module '../../app/registry' {
  interface Models {
    DemonMonkeyFallModel: DemonMonkeyFallModel
    FairyDemonHallModel: FairyDemonHallModel
  }
  interface Proxies {
    demonMonkey: DemonMonkeyProxy
    fairyDemonHall: FairyDemonHallProxy
  }
}
