import { feature } from '../../../app/registry'
import { YunType } from '../../YunyingConst'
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
