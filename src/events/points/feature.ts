/*
 * Registers the weekly points event with its model and a view that loads through a dynamic import.
 */
import { YunType } from '../../app/events/YunyingConst'
import { feature } from '../../app/registry'
import { Yunying34Model } from './PointsModel'

export default feature({
  name: 'points',
  gui: 'yunying',
  events: {
    [YunType.WeekTarget]: {
      model: () => Yunying34Model,
      views: { Yunying34View: () => import('./PointsView') },
    },
  },
})
