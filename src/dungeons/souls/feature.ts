/*
 * Registers the views and models of the soul area under fixed numbers and adds their types to the
 * shared registry. View code is loaded by dynamic import when a view's `load` is called, while
 * both models are imported at once.
 */
import { feature, LayerType } from '../../app/registry'
import type { ResultData } from '../../battle_view/result/BaseWinOrLoseWin'
import type { LadderData } from '../ladder/LadderPage'
import { BeastSoulCopyGiftModel } from './BeastSoulCopyGiftModel'
import { BeastSoulCopyModel } from './BeastSoulCopyModel'
import type { SoulFloorRow } from './tables'

/**
 * Both sweep windows live in one module, which is evaluated once however often it is imported.
 */
const sweeps = () => import('./BeastSoulCopySweepWin')

export default feature({
  name: 'souls',
  views: {
    BeastSoulCopyPage: { id: 1504, layer: LayerType.UI, load: () => import('./BeastSoulCopyPage') },
    BeastSoulCopySweepWin: { id: 1505, load: sweeps },
    BeastSoulCopySweepAwardWin: { id: 1506, load: sweeps },
    BeastSoulCopySuccWin: { id: 1507, hide_below: 0, load: () => import('./BeastSoulCopySuccWin') },
    BeastSoulCopyGiftWin: { id: 1508, load: () => import('./BeastSoulCopyGiftWin') },
  },
  models: { 257: () => BeastSoulCopyModel, 258: () => BeastSoulCopyGiftModel },
})

/**
 * Types only, with no effect at run time: a view added above needs its entry here too.
 */
declare module '../../app/registry' {
  interface Models {
    BeastSoulCopyGiftModel: BeastSoulCopyGiftModel
    BeastSoulCopyModel: BeastSoulCopyModel
  }
  interface Views {
    BeastSoulCopyPage: LadderData | undefined
    /** type of the ladder */
    BeastSoulCopySweepWin: number
    BeastSoulCopySweepAwardWin: SoulFloorRow
    BeastSoulCopySuccWin: ResultData
    BeastSoulCopyGiftWin: undefined
  }
}
