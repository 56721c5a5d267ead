/*
 * Registers the daily pack's window, its entry and the models of both daily gift features.
 */
import { feature } from '../../app/registry'
import { SixGiftModel } from './SixGiftModel'
import { XianShiGiftModel } from './XianShiGiftModel'

export default feature({
  name: 'daily',
  gui: 'recharge',
  views: {
    SixGiftWin: { id: 2161, load: () => import('./SixGiftWin') },
  },
  entries: {
    // The entry stays while a row is unclaimed, even before the purchase, and an empty table hides
    // it.
    SixGiftWin: () => ({ show: SixGiftModel.ins.isGotAll(), red: () => SixGiftModel.ins.isShowNew() }),
  },
  models: {
    52: () => XianShiGiftModel,
    110: () => SixGiftModel,
  },
})

declare module '../../app/registry' {
  interface Models {
    SixGiftModel: SixGiftModel
    XianShiGiftModel: XianShiGiftModel
  }
  interface Views {
    SixGiftWin: undefined
  }
}
