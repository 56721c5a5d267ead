/*
 * Registers the event's model, its panel and its two windows. Panel and windows are loaded by
 * dynamic import when needed, whereas the model's module is imported at once; the declaration at
 * the end types the data each window is opened with.
 */
import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import { SnowBallModel } from './SnowBallModel'
import type { SnowSendData } from './SnowBallSendWin'
import type { SnowAwardData } from './XueQiuAwardWin'

export default feature({
  name: 'snowballs',
  gui: 'themed',
  views: {
    SnowBallSendWin: { id: 25060, hide_below: 0, load: () => import('./SnowBallSendWin') },
    XueQiuAwardWin: { id: 25061, hide_below: 0, load: () => import('./XueQiuAwardWin') },
  },
  events: {
    [YunType.SnowBall]: {
      model: () => SnowBallModel,
      views: { SnowBallView: () => import('./SnowBallView') },
    },
  },
})

declare module '../../../app/registry' {
  interface Views {
    SnowBallSendWin: SnowSendData
    XueQiuAwardWin: SnowAwardData
  }
}
