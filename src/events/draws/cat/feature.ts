/*
 * Registers the cat event with its windows, model and activity views. The views are imported on
 * demand, the model at once. The declarations at the end extend the registry's types to match.
 */
import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import type { Award } from '../../../items/gain/award'
import { Yunying55Model } from './Yunying55Model'

export default feature({
  name: 'luckyCat',
  gui: 'yunying',
  views: {
    Yunying55RateWin: { id: 24501, hide_below: 0, load: () => import('./Yunying55RateWin') },
    Yunying55GainWin: {
      id: 24502,
      hide_below: 0,
      prefab: 'gui/common/CommonGainWin',
      // This window has its own script but borrows the prefab of the common award window.
      load: () => import('./Yunying55GainWin'),
    },
  },
  events: {
    [YunType.Cat]: {
      model: () => Yunying55Model,
      views: {
        YunYing55View: () => import('./YunYing55View'),
        Yunying55TargetWin: () => import('./Yunying55TargetWin'),
      },
    },
  },
})

declare module '../../../app/registry' {
  interface Views {
    /** id of the activity */
    Yunying55RateWin: number
    Yunying55GainWin: Award
  }
  interface GameEvents {
    /** the player has bought the next pack of that event */
    [drawn: `Yunying55Draw_${number}`]: undefined
  }
}
