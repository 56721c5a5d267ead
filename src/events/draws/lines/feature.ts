/*
 * Registers the line board: its event type gets a model and a page view, and the wish window gets
 * an id and its parameter type. It also declares the event by which the model tells the page of a
 * full line.
 */
import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import { type LineRow, YunYing40Model } from './YunYing40Model'
import type { LineWishes } from './Yunying40ChooseWin'

export default feature({
  name: 'lineBoard',
  gui: 'yunying',
  views: {
    Yunying40ChooseWin: { id: 24500, hide_below: 0, load: () => import('./Yunying40ChooseWin') },
  },
  events: {
    [YunType.NiePeng]: { model: () => YunYing40Model, views: { YunYing40View: () => import('./YunYing40View') } },
  },
})

declare module '../../../app/registry' {
  interface Views {
    Yunying40ChooseWin: LineWishes
  }
  interface GameEvents {
    /** a line of the board is full */
    Yunying40Eff: { readonly id: number; readonly row: LineRow }
  }
}
