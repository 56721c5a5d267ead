import { termOf } from '../../app/items/passes'
import { zq } from '../../app/zq'
import { uiidOf } from '../../ui'
import type { PassModel } from './PassModel'
import type { OrderOffer } from './passOffer'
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

/** Tells whether the event of a pass has ended, which may happen while a window is open. */
export const isPassOver = (type: number): boolean => passOf(type).model().goals.getTimer() <= 0

/** What the window that sells a pass shows: its price, its awards, and the time that is left. */
export function offerOfPass(type: number): OrderOffer {
  const pass = passOf(type).model()
  const { free_award, all_award: pay_award } = pass.getAllAward()
  const term = termOf(pass.getOrderCfg(), pass.getScore(), () => pass.goals.getTimer())
  return { charge_id: pass.getOrderChargeCfg()?.id ?? 0, free_award, pay_award, term }
}

export const openPassOffer = (type: number): void => {
  zq.module.open(uiidOf(passOf(type).offer), offerOfPass(type))
}
