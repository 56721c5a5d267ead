/*
 * Registers the model and the view, imported on demand, for events of type `YunType.DuoBao`.
 */
import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import { DuoBaoModel } from './DuoBaoModel'

export default feature({
  name: 'grab',
  gui: 'yunying',
  events: {
    [YunType.DuoBao]: { model: () => DuoBaoModel, views: { DuoBaoView: () => import('./DuoBaoView') } },
  },
})
