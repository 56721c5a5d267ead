/*
 * Registers the event with its model and its view; the view is imported on demand, the model
 * together with this module.
 */
import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import { SevenGiftModel } from './SevenGiftModel'

export default feature({
  name: 'sevenGifts',
  gui: 'yunying',
  events: {
    [YunType.SevenGift]: {
      model: () => SevenGiftModel,
      views: { SevenGiftView: () => import('./SevenGiftView') },
    },
  },
})
