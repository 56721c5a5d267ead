/*
 * Registers the tree event with its model, its view and its prize window. View and window are
 * imported only when they are needed.
 */
import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import { FairyTreeModel } from './FairyTreeModel'

export default feature({
  name: 'fairyTree',
  gui: 'yunying',
  views: {
    FairyTreeGainWin: { id: 25020, hide_below: 0, load: () => import('./FairyTreeGainWin') },
  },
  events: {
    [YunType.FairyTree]: { model: () => FairyTreeModel, views: { FairyTreeView: () => import('./FairyTreeView') } },
  },
})
