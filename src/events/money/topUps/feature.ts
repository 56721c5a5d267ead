import { feature } from '../../../app/registry'
import { YunType } from '../../YunyingConst'
import { TotalTopUpModel } from './TotalTopUpModel'

export default feature({
  name: 'totalTopUps',
  gui: 'yunying',
  events: {
    [YunType.TotalTopUp]: { model: () => TotalTopUpModel, views: { TotalTopUpView: () => import('./TotalTopUpView') } },
  },
})
