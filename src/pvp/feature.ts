import { feature } from '../app/registry'
import { TopDuelModel } from './TopDuelModel'
import { TopDuelProxy } from './TopDuelProxy'

export default feature({
  name: 'pvp',
  models: { 215: () => TopDuelModel },
  proxies: { topDuel: () => TopDuelProxy },
})

declare module '../app/registry' {
  interface Proxies {
    topDuel: TopDuelProxy
  }
}
