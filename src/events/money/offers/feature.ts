import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import { TitleBuyModel } from './TitleBuyModel'
import { YunYing31Model } from './YunYing31Model'
import { Yunying36Model } from './Yunying36Model'

/** Events that sell packs: with a title, with a new skin, and different ones in each round. */
export default feature({
  name: 'eventOffers',
  gui: 'yunying',
  events: {
    [YunType.TitleBuy]: { model: () => TitleBuyModel, views: { TitleBuyView: () => import('./TitleBuyView') } },
    [YunType.ShenJiGift]: { model: () => YunYing31Model, views: { YunYing31View: () => import('./YunYing31View') } },
    [YunType.NewSkinBuy]: { model: () => Yunying36Model, views: { Yunying36View: () => import('./Yunying36View') } },
  },
})
