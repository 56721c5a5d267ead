import { feature } from '../../app/registry'
import './records'

export default feature({
  name: 'servants',
  gui: 'friend',
  views: {
    SpiritTreasureBuyView: { id: 1968, hide_below: 0, load: () => import('./SpiritTreasureBuyView') },
  },
})

declare module '../../app/registry' {
  interface Views {
    SpiritTreasureBuyView: undefined
  }
}
