/*
 * Ties one event type to its model and to a view whose code is imported on demand.
 */
import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import { PrayTreeModel } from './PrayTreeModel'

export default feature({
  name: 'prayTree',
  gui: 'yunying',
  events: {
    [YunType.PrayTree]: { model: () => PrayTreeModel, views: { PrayTreeView: () => import('./PrayTreeView') } },
  },
})
