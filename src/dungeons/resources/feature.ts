import { feature, LayerType } from '../../app/registry'
import type { DemonFightData } from './DemonFightWin'
import { DemonModel } from './DemonModel'

export default feature({
  name: 'resources',
  views: {
    DemonPage: { id: 1515, layer: LayerType.UI, load: () => import('./DemonPage') },
    DemonFightWin: { id: 1516, load: () => import('./DemonFightWin') },
  },
  models: { 65: () => DemonModel },
})

declare module '../../app/registry' {
  interface Models {
    DemonModel: DemonModel
  }
  interface GameEvents {
    /** the lock of a barrier has fallen off */
    DemonLockEffComplete: undefined
  }
  interface Views {
    DemonPage: undefined
    DemonFightWin: DemonFightData
  }
}
