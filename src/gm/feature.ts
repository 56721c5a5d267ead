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
    TestUIPage: {
      id: 2703,
      layer: LayerType.UI,
      load: () => import('./tests/TestPage').then((file) => file.TestPage),
    },
    TestSpineWin: { id: 2704, load: () => import('./tests/TestSpineWin') },
    AstcTestWin: { id: 2705, load: () => import('./tests/AstcTestWin') },
  },
})

declare module '../app/registry' {
  interface Proxies {
    test: TestProxy
  }
  interface Views {
    /** grants items and sends commands */
    GmWin: undefined
    /** plays any figure or effect */
    GmSpineWin: undefined
    /** Demos of lists, figures and textures, for tests on a device. The console opens them. */
    TestUIPage: undefined
    TestSpineWin: undefined
    AstcTestWin: undefined
  }
}
