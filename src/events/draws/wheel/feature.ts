/*
 * Registers the wheel's model and view under its event type, and the wish window as a view of its
 * own. Code for both views is loaded on demand.
 */
import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import { RotaryModel } from './RotaryModel'

export default feature({
  name: 'wheel',
  gui: 'yunying',
  views: {
    RotaryWishSelectedWin: { id: 24008, hide_below: 0, load: () => import('./RotaryWishSelectedWin') },
  },
  events: {
    [YunType.Rotary]: { model: () => RotaryModel, views: { RotaryView: () => import('./RotaryView') } },
  },
})

/**
 * Types the window's data, so opening it takes a number.
 */
declare module '../../../app/registry' {
  interface Views {
    /** id of the activity */
    RotaryWishSelectedWin: number
  }
}
