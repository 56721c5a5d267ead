/*
 * Ties the top-up event's type to its model and view; the view's code is imported only on demand.
 */
import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import { TotalTopUpModel } from './TotalTopUpModel'

export default feature({
  name: 'totalTopUps',
  gui: 'yunying',
  events: {
    [YunType.TotalTopUp]: { model: () => TotalTopUpModel, views: { TotalTopUpView: () => import('./TotalTopUpView') } },
  },
})
