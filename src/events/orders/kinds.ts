/*
 * Describes the two events as data, so that one page, one target view and one set of list items
 * can serve both and read what differs from an OrderKind. Loading the module also registers each
 * event's pass through addPass, so files that need the passes import it even when they use none of
 * its names. Models and requests sit inside functions, and are therefore looked up when called and
 * not while the modules load.
 */
import { Ask } from '../../../proto'
import type { Words } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import type { GoalModel } from '../../welfare/goals/GoalModel'
import { addPass } from '../../welfare/goals/passKinds'
import { OrderEvent } from '../../welfare/goals/passTypes'
import { NvWaBuTianModel, NvWaBuTianOrderModel, NvWaBuTianVal } from './nvWa'
import { PanGuChuangShiModel, PanGuChuangShiOrderModel, PanGuChuangShiVal } from './panGu'

/** Differences between the two events. */
export interface OrderKind {
  readonly type: number
  readonly page: 'NvWaBuTianPage' | 'PanGuChuangShiPage'
  readonly pass: 'NvWaBuTianOrderWin' | 'PanGuChuangShiOrderWin'
  readonly goals: () => GoalModel
  readonly icon: string
  /**
   * The page puts `target` on its icon tab, and the target view hands `targetOrder` to the pass
   * button.
   */
  readonly reds: { readonly target: number; readonly targetOrder: number }
  /** effect of the button that opens the pass */
  readonly effect: number
  /** text key of the second tab's name, and field with the names of the third one */
  readonly blessing: keyof Words
  /**
   * Names a field of the Config table, which maps a day, counted from 1, to a text.
   */
  readonly themes: 'tab' | 'tab_2'
  /** storage key that marks the pass as offered today */
  readonly offered: string
  /**
   * Sends the request for one goal; the target view waits for `claimed` to move on to the next
   * claimable one.
   */
  readonly claim: (id: number) => void
  /** id of that request */
  readonly claimed: number
}

export const NV_WA: OrderKind = {
  type: OrderEvent.nvWa,
  page: 'NvWaBuTianPage',
  pass: 'NvWaBuTianOrderWin',
  icon: 'icon_nvwabutian_',
  reds: NvWaBuTianVal.Red,
  effect: 51000361,
  blessing: 'act.nvwacifu',
  themes: 'tab',
  offered: StorageKey.NvWaBuTianBuyShow,
  goals: () => NvWaBuTianModel.ins,
  claim: (id) => zq.proxy.activity.reqNvwabutianTaskAward(id),
  claimed: Ask.claimNvwaGoal,
}
export const PAN_GU: OrderKind = {
  type: OrderEvent.panGu,
  page: 'PanGuChuangShiPage',
  pass: 'PanGuChuangShiOrderWin',
  icon: 'icon_panguchuangshi_',
  reds: PanGuChuangShiVal.Red,
  effect: 51000354,
  blessing: 'act.pangucifu',
  themes: 'tab_2',
  offered: StorageKey.PanGuChuangShiBuyShow,
  goals: () => PanGuChuangShiModel.ins,
  claim: (id) => zq.proxy.activity.reqPanguTaskAward(id),
  claimed: Ask.claimPanguGoal,
}

addPass(OrderEvent.nvWa, {
  model: () => NvWaBuTianOrderModel.ins,
  image: 'sevengoal4#img_qitiandengji',
  claim: () => zq.proxy.activity.reqNvwabutianZhanling(),
  offer: 'NvWaBuTianOrderBuyWin',
})
addPass(OrderEvent.panGu, {
  model: () => PanGuChuangShiOrderModel.ins,
  image: 'sevengoal6#img_qitiandengji',
  claim: () => zq.proxy.activity.reqPanguZhanling(),
  offer: 'PanGuChuangShiOrderBuyWin',
})
