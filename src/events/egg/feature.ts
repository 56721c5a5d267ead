/*
 * Registers the egg event with its three windows, its home entry and its two models, and adds
 * their types to the shared registry. The code of the windows is loaded on demand, while the
 * models are imported at once, since the entry asks JinDan1Model for the time left.
 */
import { whileLeft } from '../../app/homeEntries'
import { feature, LayerType } from '../../app/registry'
import { JinDan1Model, JinDanModel } from './JinDanModel'

export default feature({
  name: 'egg',
  gui: 'jindan',
  views: {
    JinDanWin: { id: 23503, layer: LayerType.UI, load: () => import('./JinDanWin') },
    JinDanTaskWin: { id: 23504, hide_below: 0, load: () => import('./JinDanTaskWin') },
    JinDanGiftWin: { id: 23505, hide_below: 0, load: () => import('./JinDanGiftWin') },
  },
  entries: {
    // This time runs to the end of the opening days, not to the end of the current stage.
    JinDanWin: () => whileLeft(() => JinDan1Model.ins.getLastLeftTime()),
  },
  models: { 217: () => JinDanModel, 218: () => JinDan1Model },
})

declare module '../../app/registry' {
  interface GameEvents {
    /** the window of the golden egg's quests was closed */
    JindanTaskClose: undefined
  }
  interface Views {
    JinDanWin: undefined
    JinDanTaskWin: undefined
    JinDanGiftWin: undefined
  }
  interface Models {
    JinDanModel: JinDanModel
    JinDan1Model: JinDan1Model
  }
}
