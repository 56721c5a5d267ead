import { feature, LayerType } from '../app/registry'
import { DesignerUtils } from './DesignerUtils'
import { TestProxy } from './TestProxy'

export default feature({
  name: 'gm',
  proxies: {
    test: () => TestProxy,
  },
  services: { designer: () => DesignerUtils },
  views: {
    GmWin: { id: 2701, layer: LayerType.UI, load: () => import('./GmWin') },
    GmSpineWin: { id: 2702, load: () => import('./GmSpineWin') },
  },
})

declare module '../app/registry' {
  interface Proxies {
    test: TestProxy
  }
  interface Views {
    /** developers grant themselves things */
    GmWin: undefined
    /** any figure or effect, to look at */
    GmSpineWin: undefined
  }
}
