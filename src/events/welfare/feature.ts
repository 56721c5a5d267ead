/*
 * Adds the welfare page and two models to the registry and types both there; the page's code waits
 * behind a dynamic import until load runs, while the models are imported at once.
 */
import { feature, LayerType } from '../../app/registry'
import { FuYuanModel } from './FuYuanModel'
import { WeekGiftModel } from './WeekGiftModel'
import type { WelfareData } from './WelfarePage'

export default feature({
  name: 'welfarePage',
  gui: 'welfare',
  views: { WelfarePage: { id: 2300, layer: LayerType.UI, load: () => import('./WelfarePage') } },
  models: {
    55: () => WeekGiftModel,
    131: () => FuYuanModel,
  },
})

declare module '../../app/registry' {
  interface Models {
    FuYuanModel: FuYuanModel
    WeekGiftModel: WeekGiftModel
  }
  interface Views {
    WelfarePage: WelfareData | undefined
  }
}
