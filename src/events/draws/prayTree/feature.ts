import { feature } from '../../../app/registry'
import { YunType } from '../../YunyingConst'
import { PrayTreeModel } from './PrayTreeModel'

export default feature({
  name: 'prayTree',
  gui: 'yunying',
  events: {
    [YunType.PrayTree]: { model: () => PrayTreeModel, views: { PrayTreeView: () => import('./PrayTreeView') } },
  },
})
