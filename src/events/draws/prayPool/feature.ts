/*
 * Registers the pool of prizes for YunType.Pray, with a view that is imported on demand.
 */
import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import { Yunying56Model } from './Yunying56Model'

export default feature({
  name: 'prayPool',
  gui: 'yunying',
  events: {
    [YunType.Pray]: { model: () => Yunying56Model, views: { Yunying56View: () => import('./Yunying56View') } },
  },
})
