/*
 * Registers both boards under their event types, each with its model and views. The models are
 * imported together with this module, whereas the code of a view is loaded when its import
 * function is called.
 */
import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import { YunYing30Model } from './YunYing30Model'
import { YunYing39Model } from './YunYing39Model'

export default feature({
  name: 'wishBoard',
  gui: 'yunying',
  events: {
    [YunType.ShenJi]: {
      model: () => YunYing30Model,
      views: {
        YunYing30View: () => import('./YunYing30View'),
        Yunying30TargetWin: () => import('./Yunying30TargetWin'),
      },
    },
    [YunType.YiBao]: {
      model: () => YunYing39Model,
      views: {
        YunYing39View: () => import('./YunYing39View'),
        Yunying39TargetWin: () => import('./Yunying39TargetWin'),
      },
    },
  },
})
