/*
 * Ties the event type to its model and views. The windows are loaded by dynamic imports, while the
 * model is imported directly.
 */
import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import { PrizeDrawTargetModel } from './PrizeDrawTargetModel'

export default feature({
  name: 'prizeCards',
  gui: 'yunying',
  views: {
    LordFallWishSelectedWin: { id: 24007, hide_below: 0, load: () => import('./LordFallWishSelectedWin') },
  },
  events: {
    [YunType.PrizeDrawTarget]: {
      model: () => PrizeDrawTargetModel,
      views: {
        PrizeDrawTargetView: () => import('./PrizeDrawTargetView'),
        LordFallTargetWin: () => import('./LordFallTargetWin'),
      },
    },
  },
})

/**
 * Gives the window's data a type, so that a caller must pass a number when opening it.
 */
declare module '../../../app/registry' {
  interface Views {
    /** id of the activity */
    LordFallWishSelectedWin: number
  }
}
