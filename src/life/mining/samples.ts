import { Ask } from '../../../proto'
import { zq } from '../../app/zq'
import type { Samples } from '../../samples'
import { MiningGuide } from './MiningGuide'

/** Opens a shaft at the given depth with all kinds of cells and marks. */
function below(metres: number): undefined {
  MiningGuide.skip()
  zq.net.sendMsg(Ask.gmCommand, { command: `dig ${metres} marked` })
}

export const samples: Samples = {
  MiningWin: () => [below(80)],
  MiningAutoWin: () => [undefined],
}
