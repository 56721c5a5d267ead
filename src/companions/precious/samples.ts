/*
 * Supplies treasures to show the views with. The entries are functions, so the model is read only
 * when a sample is wanted. `best` and `plain` are the two ends of the sorted list and need at
 * least one owned treasure.
 */
import type { Samples } from '../../samples'
import { PreciousModel } from '../PreciousModel'
import { PreciousVO } from '../PreciousVO'

const own = (): PreciousVO[] => PreciousModel.ins.sorted(PreciousModel.ins.getAllPreciouses())
const best = (): PreciousVO => own()[0] as PreciousVO
const plain = (): PreciousVO => own().at(-1) as PreciousVO
/** a treasure that the player lacks */
const foreign = (): PreciousVO => new PreciousVO({ code: best().code, star: 0, level: 0 })

export const samples: Samples = {
  PreciousUnLockSucWin: () => [best(), plain()],
  PreciousDetauilWin: () => [best(), plain(), foreign()],
  PreciousInfoWin: () => [best(), plain()],
  PreciousMaxView: () => [best()],
}
