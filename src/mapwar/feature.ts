/*
 * Registers the mapwar model and the `realms` proxy, and adds that proxy's type to the registry.
 */
import { feature } from '../app/registry'
import { RealmsModel } from './RealmsModel'
import { RealmsProxy } from './RealmsProxy'

export default feature({
  name: 'mapwar',
  models: { 112: () => RealmsModel },
  proxies: { realms: () => RealmsProxy },
})

declare module '../app/registry' {
  interface Proxies {
    realms: RealmsProxy
  }
}
