import { feature } from '../app/registry'
import { PeakDuelModel } from './PeakDuelModel'
import { PeakDuelProxy } from './PeakDuelProxy'
import './tables'
import { TierMatchModel } from './TierMatchModel'
import { TierMatchOrderModel } from './TierMatchOrderModel'
import { TierMatchProxy } from './TierMatchProxy'
import { TopDuelModel } from './TopDuelModel'
import { TopDuelProxy } from './TopDuelProxy'

export default feature({
  name: 'pvp',
  models: {
    215: () => TopDuelModel,
    243: () => TierMatchModel,
    245: () => TierMatchOrderModel,
    1519: () => PeakDuelModel,
  },
  proxies: {
    peakDuelProxy: () => PeakDuelProxy,
    topDuel: () => TopDuelProxy,
    tierMatch: () => TierMatchProxy,
  },
})

declare module '../app/registry' {
  interface Proxies {
    peakDuelProxy: PeakDuelProxy
    topDuel: TopDuelProxy
    tierMatch: TierMatchProxy
  }
}
