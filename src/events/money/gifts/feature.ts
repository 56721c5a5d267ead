/*
 * Registers two event types, each with its model and its view. The views come through dynamic
 * imports, so their code loads when first asked for, while the models are imported at once.
 */
import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import { XueZhaoGiftModel } from './XueZhaoGiftModel'
import { XueZhaoNoticeModel } from './XueZhaoNoticeModel'

/** Packs with a draw, and a notice about another event. */
export default feature({
  name: 'giftDraws',
  gui: 'yunying',
  events: {
    [YunType.XueZhaoGift]: {
      model: () => XueZhaoGiftModel,
      views: { XueZhaoGiftView: () => import('./XueZhaoGiftView') },
    },
    [YunType.XueZhaoNotice]: {
      model: () => XueZhaoNoticeModel,
      views: { XueZhaoNoticeWin: () => import('./XueZhaoNoticeWin') },
    },
  },
})
