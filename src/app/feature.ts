/*
 * Registers this feature's models and proxies, each as a function that returns the class.
 */
import { CrossModel } from './CrossModel'
import { ExcuteOnceModel } from './ExcuteOnceModel'
import { MainProxy } from './MainProxy'
import { ModuleProxy } from './ModuleProxy'
import { feature } from './registry'

export default feature({
  name: 'app',
  models: { 1517: () => CrossModel },
  otherModels: [() => ExcuteOnceModel],
  proxies: { main: () => MainProxy, module: () => ModuleProxy },
})

/**
 * Adds the types of the proxies registered above, under the same keys.
 */
declare module './registry' {
  interface Proxies {
    main: MainProxy
    module: ModuleProxy
  }
}
