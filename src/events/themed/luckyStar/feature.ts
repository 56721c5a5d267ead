/*
 * Registers the shop of the lucky star: its window, which a dynamic import loads, its model and
 * its entry. The entry depends on the model's remaining time and carries the red dot that the
 * model sets for free packs.
 */
import { whileLeft } from '../../../app/homeEntries'
import { feature } from '../../../app/registry'
import { FuXingLaiLinModel, FuXingLaiLinVal } from './FuXingLaiLinModel'

export default feature({
  name: 'luckyStar',
  gui: 'themed',
  commands: { 福星二级: 'luckystar 2', 福星三级: 'luckystar 3' },
  views: {
    FuXingLaiLinWin: { id: 25062, load: () => import('./FuXingLaiLinWin') },
  },
  models: { 92: () => FuXingLaiLinModel },
  entries: {
    FuXingLaiLinWin: () => {
      return { ...whileLeft(() => FuXingLaiLinModel.ins.getTimer()), red: FuXingLaiLinVal.Red.free }
    },
  },
})

declare module '../../../app/registry' {
  interface Models {
    FuXingLaiLinModel: FuXingLaiLinModel
  }
  interface Views {
    FuXingLaiLinWin: undefined
  }
}
