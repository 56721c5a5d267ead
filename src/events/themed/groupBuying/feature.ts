import { feature } from '../../../app/registry'
import { YunType } from '../../YunyingConst'
import { SuperValGroupBuyingModel } from './SuperValGroupBuyingModel'

export default feature({
  name: 'groupBuying',
  gui: 'yunying',
  events: {
    [YunType.GroupBuying]: {
      model: () => SuperValGroupBuyingModel,
      views: { SuperValGroupBuyingWin: () => import('./SuperValGroupBuyingWin') },
    },
  },
})
