import { Ask } from '../../../proto'
import { zq } from '../../app/zq'
import type { Samples } from '../../samples'
import { MiningGuide } from './MiningGuide'

/** Somebody who has been there before, so many metres below, where all kinds of cells bear all kinds of marks. */
function below(metres: number): undefined {
  MiningGuide.skip()
  zq.net.sendMsg(Ask.gmCommand, { command: `dig ${metres} marked` })
}

export const samples: Samples = {
  MiningWin: () => [below(80)],
  MiningAutoWin: () => [undefined],
}
