/*
 * Ties the event type to its model and to its view, which is loaded on demand.
 */
import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import { Yunying35Model } from './Yunying35Model'

export default feature({
  name: 'weekTables',
  gui: 'yunying',
  events: {
    [YunType.WeekYuanxiao]: { model: () => Yunying35Model, views: { Yunying35View: () => import('./Yunying35View') } },
  },
})
