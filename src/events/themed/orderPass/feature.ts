/*
 * Registers the event type with its model and two views, whose dynamic imports load their code on
 * demand.
 */
import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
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
