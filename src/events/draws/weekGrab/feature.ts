/*
 * Registers the two weekly grabs by event type, each with its model and one view, whose code loads
 * only when its import function is called.
 */
import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import { Yunying32Model, Yunying49Model } from './WeekGrabModels'

export default feature({
  name: 'weekGrab',
  gui: 'yunying',
  events: {
    [YunType.WeekDuoBao]: {
      model: () => Yunying32Model,
      views: { Yunying32View: () => import('./Yunying32View') },
    },
    [YunType.DouBaoNew]: {
      model: () => Yunying49Model,
      views: { Yunying49View: () => import('./Yunying49View') },
    },
  },
})
