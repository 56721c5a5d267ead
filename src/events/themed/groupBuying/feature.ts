/*
 * Registers the group buying event. Its window is imported on demand, while the model comes with
 * the registration.
 */
import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import { SuperValGroupBuyingModel } from './SuperValGroupBuyingModel'

export default feature({
  name: 'groupBuying',
  gui: 'yunying',
  events: {
    [YunType.GroupBuying]: {
      // The model sets the badge without the window, so it cannot wait until that is loaded.
      model: () => SuperValGroupBuyingModel,
      views: { SuperValGroupBuyingWin: () => import('./SuperValGroupBuyingWin') },
    },
  },
})
