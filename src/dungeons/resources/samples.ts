/*
 * Gives the data with which the dungeon's two views can be shown as samples.
 */
import type { Samples } from '../../samples'
import { DemonModel } from './DemonModel'
import { DemonVal } from './DemonVal'

const { Keys, Progress, Sweep } = DemonVal

export const samples: Samples = {
  DemonPage() {
    // An id is 10000 times the tab plus the stage: 10_004 is stage 4 of tab 1.
    DemonModel.ins.setDatas({ [Keys.reset_time]: 1, [Progress + 1]: 10_004, [Progress + 5]: 50_002, [Sweep + 1]: 1 })
    return [undefined]
  },
  DemonFightWin: () =>
    DemonModel.ins
      .getCfgsByType(5)
      .slice(0, 1)
      .map((cfg) => ({ cfg, shoutong: true })),
}
