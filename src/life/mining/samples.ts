import { zq } from '../../app/zq'
import type { Samples } from '../../samples'
import { MiningGuide } from './MiningGuide'

/** Somebody who has been there before, so many metres below. */
function below(metres: number): undefined {
  MiningGuide.skip()
  zq.net.sendMsg(10405, { command: `dig ${metres}` })
}

export const samples: Samples = {
  MiningWin: () => [below(16)],
  MiningAutoWin: () => [undefined],
}
