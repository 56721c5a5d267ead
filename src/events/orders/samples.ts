import { storage } from '../../framework'
import type { Samples } from '../../samples'
import type { PassModel } from '../../welfare/goals/PassModel'
import { NvWaBuTianOrderModel } from './nvWa'
import { PanGuChuangShiOrderModel } from './panGu'

const offerOf = (pass: PassModel) => {
  const { free_award, all_award } = pass.getAllAward()
  return [{ charge_id: pass.getOrderChargeCfg()?.id ?? 0, free_award, pay_award: all_award }]
}

/** marks the pass as offered today */
const quiet = (seen: string) => {
  storage.set(seen, 1)
  return [undefined]
}

export const samples: Samples = {
  NvWaBuTianPage: () => quiet('NvWaBuTianBuyShow'),
  PanGuChuangShiPage: () => quiet('PanGuChuangShiBuyShow'),
  NvWaBuTianOrderBuyWin: () => offerOf(NvWaBuTianOrderModel.ins),
  PanGuChuangShiOrderBuyWin: () => offerOf(PanGuChuangShiOrderModel.ins),
}
