/*
 * Registers the red packet events with the app: a window with its own id, and a model and views
 * for each of the two event types. Views are given as import functions, so their code loads on
 * demand, while the models are imported together with this registration.
 */
import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import { RedPackRainModel } from './RedPackRainModel'
import { RedPaperModel } from './RedPaperModel'
import type { RedPaperData } from './RedPaperWin'

export default feature({
  name: 'redPackets',
  gui: 'yunying',
  views: {
    RedPaperWin: { id: 25081, hide_below: 0, load: () => import('./RedPaperWin') },
  },
  events: {
    [YunType.RedPaper]: {
      model: () => RedPaperModel,
      views: { RedPaperEnterWin: () => import('./RedPaperEnterWin') },
    },
    [YunType.RedPackRain]: {
      model: () => RedPackRainModel,
      views: {
        RedPackRainView: () => import('./RedPackRainView'),
        RedPackRainTips: () => import('./RedPackRainTips'),
      },
    },
  },
})

declare module '../../../app/registry' {
  interface Views {
    RedPaperWin: RedPaperData
  }
  interface GameEvents {
    /** the player has opened the first packet, so others can fall */
    RedPaperPlay: undefined
  }
}
