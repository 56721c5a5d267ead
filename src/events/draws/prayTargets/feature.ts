/*
 * Registers the targets of prayers. Their page is imported on demand, while the notice is loaded
 * with the feature and shared, so that code outside it can show it.
 */
import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import { PrayTargetModel } from './PrayTargetModel'
import { PrayTreeTips } from './PrayTreeTips'

export default feature({
  name: 'prayTargets',
  gui: 'yunying',
  shared: { PrayTreeTips },
  events: {
    [YunType.PrayTarget]: {
      model: () => PrayTargetModel,
      views: { PrayTargetView: () => import('./PrayTargetView') },
    },
  },
})

declare module '../../../app/registry' {
  interface Shared {
    PrayTreeTips: typeof PrayTreeTips
  }
}
