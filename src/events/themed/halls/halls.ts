/*
 * Gathers what differs between the two halls in one `Hall` object each, so that code written
 * against the interface can serve either of them. The four strings name views of the registry, and
 * the getters lead to the hall's models and to the proxy that sends its requests.
 */
import type { ViewName } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { DemonMonkeyFallModel } from './DemonMonkeyFallModel'
import { DemonMonkeyModel } from './DemonMonkeyModel'
import { FairyDemonHallModel } from './FairyDemonHallModel'
import { FairyDemonModel } from './FairyDemonModel'
import type { HallDrawModel } from './HallDrawModel'
import { DemonMonkeyLimitedBuyModel, FairyDemonLimitBuyModel, type HallPackModel } from './HallPackModel'
import type { HallTimeModel } from './HallTimeModel'
import type { HallRequests } from './proxies'

/** The models, views and settings of a hall. */
export interface Hall {
  readonly page: ViewName
  readonly targets: ViewName
  readonly wishes: ViewName
  readonly purchase: ViewName
  readonly time: HallTimeModel
  readonly draws: HallDrawModel
  readonly packs: HallPackModel
  readonly proxy: HallRequests
}

export const monkeyHall: Hall = {
  page: 'DemonMonkeyPage',
  targets: 'DemonMonkeyTargetWin',
  wishes: 'DemonMonkeyFallWishSelectedWin',
  purchase: 'DemonMonkeyLimitedCoinBuyWin',
  // A getter reads `ins` at each access, so building this object while the module loads doesn't
  // need the model to exist yet. The same holds for `zq.proxy` below.
  get time() {
    return DemonMonkeyModel.ins
  },
  get draws() {
    return DemonMonkeyFallModel.ins
  },
  get packs() {
    return DemonMonkeyLimitedBuyModel.ins
  },
  get proxy() {
    return zq.proxy.demonMonkey
  },
}

export const fairyHall: Hall = {
  page: 'FairyDemonPage',
  targets: 'FairyDemonTargetWin',
  wishes: 'FairyDemonHallWishSelectedWin',
  purchase: 'FairyDemonLimitedCoinBuyWin',
  get time() {
    return FairyDemonModel.ins
  },
  get draws() {
    return FairyDemonHallModel.ins
  },
  get packs() {
    return FairyDemonLimitBuyModel.ins
  },
  get proxy() {
    return zq.proxy.fairyDemonHall
  },
}
