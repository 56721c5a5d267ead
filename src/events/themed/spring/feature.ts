import { feature } from '../../../app/registry'
import { YunType } from '../../YunyingConst'
import { SpringModel } from './SpringModel'

export default feature({
  name: 'spring',
  gui: 'yunying',
  events: {
    [YunType.Spring]: { model: () => SpringModel, views: { SpringView: () => import('./SpringView') } },
  },
})
