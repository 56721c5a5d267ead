import { feature } from '../../../app/registry'
import { YunType } from '../../YunyingConst'
import { RafterModel } from './RafterModel'

export default feature({
  name: 'orderPass',
  gui: 'yunying',
  events: {
    [YunType.Rafter]: {
      model: () => RafterModel,
      views: {
        RafterView: () => import('./RafterView'),
        RafterOrderWin: () => import('./RafterOrderWin'),
      },
    },
  },
})
