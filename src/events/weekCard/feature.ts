import { YunType } from '../../app/events/YunyingConst'
import { feature } from '../../app/registry'
import { WeeklyCardModel } from './WeeklyCardModel'
import { Yunying50Model } from './Yunying50Model'

export default feature({
  name: 'weekCard',
  gui: 'yunying',
  events: {
    [YunType.WeeklyCard]: {
      model: () => WeeklyCardModel,
      views: { WeeklyCardWin: () => import('./WeeklyCardWin') },
    },
    [YunType.MergeMail]: {
      model: () => Yunying50Model,
      views: { Yunying50_1View: () => import('./Yunying50_1View') },
    },
  },
})
