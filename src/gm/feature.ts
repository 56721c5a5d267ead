import { feature } from '../app/registry'
import { DesignerUtils } from './DesignerUtils'
import { TestProxy } from './TestProxy'

export default feature({
  name: 'gm',
  proxies: {
    test: () => TestProxy,
  },
  services: { designer: () => DesignerUtils },
})

declare module '../app/registry' {
  interface Proxies {
    test: TestProxy
  }
}
