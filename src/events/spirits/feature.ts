/*
 * Declares the screens and models of lots and spirits for the registry. The code of a view is
 * imported only when its `load` function is called, whereas the models are imported together with
 * this module.
 */
import { feature, LayerType } from '../../app/registry'
import { PrayGodModel } from './PrayGodModel'
import { XianLingModel } from './XianLingModel'

export default feature({
  name: 'spirits',
  gui: 'hatch',
  views: {
    PrayGodWin: { id: 24300, layer: LayerType.UI, load: () => import('./PrayGodWin') },
    XianLingWin: { id: 24301, layer: LayerType.UI, load: () => import('./XianLingWin') },
    XianLingPage: { id: 24302, layer: LayerType.UI, load: () => import('./XianLingPage') },
    XianLingAwardWin: { id: 24303, hide_below: 0, load: () => import('./XianLingAwardWin') },
  },
  models: {
    61: () => XianLingModel,
    122: () => PrayGodModel,
  },
})

/**
 * Adds types only and does nothing at run time. `XianLingPage` may also be opened without data,
 * and then starts on its first tab.
 */
declare module '../../app/registry' {
  interface Views {
    PrayGodWin: undefined
    XianLingWin: undefined
    XianLingPage: { readonly tabIdx?: number } | undefined
    XianLingAwardWin: undefined
  }
  interface GameEvents {
    /** the page of spirits shall select this tab */
    XianlingSelectIndex: { readonly idx: number }
  }
  interface Models {
    PrayGodModel: PrayGodModel
    XianLingModel: XianLingModel
  }
}
