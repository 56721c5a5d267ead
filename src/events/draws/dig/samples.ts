import { models } from '../../../app/registry'
import type { Samples } from '../../../samples'
import { TanBaoVal } from './TanBaoModel'

const DIG = 200401
const { Keys, Left } = TanBaoVal

export const samples: Samples = {
  /** a chosen big prize, and a board on which some prizes are used up */
  YunyingPage: () => {
    const found = [1, 5, 8, 9, 13].map((cid) => [Left.usual + cid, 0])
    models.YunModel.getModel(DIG)?.setDatas({ [Keys.chosen]: 1, [Left.big + 1]: 2, ...Object.fromEntries(found) })
    return [{ bigId: 2, actId: DIG }]
  },
}
