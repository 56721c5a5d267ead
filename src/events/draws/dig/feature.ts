/*
 * Registers the treasure dig under `YunType.TanBao`: its model, its view and a window for choosing
 * big prizes. View and window are imported on demand, and the module declaration types the
 * window's data and the `ChooseBig` event.
 */
import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import { TanBaoModel } from './TanBaoModel'
import type { LayersData, XueYuTBCItem } from './XueYuTBChooseWin'

export default feature({
  name: 'dig',
  gui: 'yunying',
  views: {
    XueYuTBChooseWin: { id: 24009, hide_below: 0, load: () => import('./XueYuTBChooseWin') },
  },
  events: {
    [YunType.TanBao]: { model: () => TanBaoModel, views: { XueYuTanBaoView: () => import('./XueYuTanBaoView') } },
  },
})

declare module '../../../app/registry' {
  interface Views {
    XueYuTBChooseWin: LayersData
  }
  interface GameEvents {
    /** a big prize was tapped in the list of its layer */
    ChooseBig: XueYuTBCItem
  }
}
