import { zq } from '../../app/zq'
import { uiidOf } from '../../ui'
import type { PassModel } from './PassModel'
import { OrderEvent } from './passTypes'
import { SevenGoalOrderModel } from './SevenGoalOrderModel'

/** The differences between the windows of passes. */
export interface PassKind {
  readonly model: () => PassModel
  /** picture of the event's points */
  readonly image: string
  /** claims all awards that are ready */
  readonly claim: () => void
  readonly offer: 'SevenGoalOrderBuyWin' | 'NvWaBuTianOrderBuyWin' | 'PanGuChuangShiOrderBuyWin'
}

const KINDS = new Map<number, PassKind>([
  [
    OrderEvent.seven,
    {
      model: () => SevenGoalOrderModel.ins,
      image: 'sevengoal2#img_qitiandengji',
      claim: () => zq.proxy.activity.reqSevenGoalOrderAward(),
      offer: 'SevenGoalOrderBuyWin',
    },
  ],
])

export const addPass = (type: number, kind: PassKind): void => void KINDS.set(type, kind)
export const passOf = (type: number): PassKind => KINDS.get(type) as PassKind

/** Opens the window with the price and the awards of a pass. */
export function openPassOffer(type: number): void {
  const { model, offer } = passOf(type)
  const { free_award, all_award } = model().getAllAward()
  const charge_id = model().getOrderChargeCfg()?.id ?? 0
  const isOver = () => model().goals.getTimer() <= 0
  zq.module.open(uiidOf(offer), { charge_id, free_award, pay_award: all_award, isOver })
}
