/*
 * Prepares the arguments for opening each window as a sample. The pages first store today's mark,
 * which keeps the offer from covering them; the buying windows get the offer of their registered
 * pass, which needs the import of the kinds.
 */
import { storage } from '../../framework'
import type { Samples } from '../../samples'
import { offerOfPass } from '../../welfare/goals/passKinds'
import { OrderEvent } from '../../welfare/goals/passTypes'
import './kinds'

/** marks the pass as offered today */
const quiet = (seen: string) => {
  storage.set(seen, 1)
  return [undefined]
}

export const samples: Samples = {
  NvWaBuTianPage: () => quiet('NvWaBuTianBuyShow'),
  PanGuChuangShiPage: () => quiet('PanGuChuangShiBuyShow'),
  NvWaBuTianOrderBuyWin: () => [offerOfPass(OrderEvent.nvWa)],
  PanGuChuangShiOrderBuyWin: () => [offerOfPass(OrderEvent.panGu)],
}
