/*
 * Ties three kinds of skin events to their models and views, and adds the preview as a view of its
 * own. Views are imported on demand; the models come with this module, since icons and badges
 * depend on them without an open window.
 */
import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import { SkinBuyModel, SkinBuysModel, SkinDirectBuyModel } from './SkinModels'
import type { SkinPreviewData } from './SkinPriview'

export default feature({
  name: 'skins',
  gui: 'yunying',
  views: {
    SkinPriview: { id: 25080, hide_below: 0, load: () => import('./SkinPriview') },
  },
  events: {
    [YunType.SkinBuy]: { model: () => SkinBuyModel, views: { SkinBuyWin: () => import('./SkinBuyWin') } },
    [YunType.SkinsBuy]: { model: () => SkinBuysModel, views: { SkinBuysWin: () => import('./SkinBuysWin') } },
    [YunType.SkinDirectBuy]: {
      model: () => SkinDirectBuyModel,
      views: { SkinDirectBuyView: () => import('./SkinDirectBuyView') },
    },
  },
})

/**
 * Gives the preview's name its data type, so the key has to equal the one under views.
 */
declare module '../../../app/registry' {
  interface Views {
    SkinPriview: SkinPreviewData
  }
}
