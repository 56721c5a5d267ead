import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import { Yunying60Model } from './Yunying60Model'
import { Yunying62Model } from './Yunying62Model'
import { ZhanlinModel } from './ZhanlinModel'

/** Events with daily awards, and more of them for buyers. */
export default feature({
  name: 'dailyPasses',
  gui: 'yunying',
  events: {
    [YunType.Zhanlin]: { model: () => ZhanlinModel, views: { ZhanlinView: () => import('./ZhanlinView') } },
    [YunType.SkinOrder]: { model: () => Yunying60Model, views: { Yunying60View: () => import('./Yunying60View') } },
    [YunType.CashFund2]: { model: () => Yunying62Model, views: { Yunying62View: () => import('./Yunying62View') } },
  },
})
