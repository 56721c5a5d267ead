/*
 * Registers the lantern draw: its event type gets a model and a page view, and the window for
 * choosing a big award gets an id and its parameter type. Both views are imported on demand, the
 * model at once.
 */
import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import type { LayerChoice } from './YuanxiaoChooseWin'
import { YuanxiaoModel } from './YuanxiaoModel'

export default feature({
  name: 'lanterns',
  gui: 'yunying',
  views: {
    YuanxiaoChooseWin: { id: 24400, hide_below: 0, load: () => import('./YuanxiaoChooseWin') },
  },
  events: {
    [YunType.Yuanxiao]: { model: () => YuanxiaoModel, views: { YuanxiaoView: () => import('./YuanxiaoView') } },
  },
})

declare module '../../../app/registry' {
  interface Views {
    YuanxiaoChooseWin: LayerChoice
  }
}
