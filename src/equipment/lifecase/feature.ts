import { feature } from '../../app/registry'
import type { LifeCaseVO } from '../LifeCaseVO'

export default feature({
  name: 'lifecase',
  gui: 'equip',
  views: {
    LifeCaseWin: { id: 1270, hide_below: 0, load: () => import('./LifeCaseWin') },
    LifeCaseAlertWin: { id: 1271, hide_below: 0, load: () => import('./LifeCaseAlertWin') },
    LifeCaseTipsWin: { id: 1272, hide_below: 0, load: () => import('./LifeCaseTipsWin') },
  },
})

declare module '../../app/registry' {
  interface Views {
    LifeCaseWin: LifeCaseVO
    LifeCaseAlertWin: LifeCaseVO
    LifeCaseTipsWin: LifeCaseVO
  }
}
