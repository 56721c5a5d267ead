import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { hasView } from '../../items/otherViews'
import type { BaseViewComp } from '../../ui'
import { ActLoopModel } from './ActLoopModel'

/** Leads to where something is done; another event of the page is shown in its place. */
export function followLink(link = ''): void {
  const [module = '', event = ''] = link.split('#')
  if (!hasView(module)) {
    zq.module.toast('bag.weikaifang', true)
  } else if (!GameUtils.checkOpenLimit(module)) {
    return
  } else if (Number(module) === UIID.ActLoopPage) {
    zq.gms.dispatchEvent('ActLoopUpdateTabSelect', Number(event))
  } else {
    zq.module.remove(UIID.ActLoopPage, true)
    GameUtils.jump(link)
  }
}

/** Writes the time that an event has left; once it is over the page looks for its tabs again. */
export function leftTime(view: BaseViewComp, label: string, event: number): void {
  const left = ActLoopModel.ins.getLeftTime(event)
  if (left > 0) {
    view.updateLabel(label, DateUtils.getFormatBySecond3_2(left))
  } else {
    zq.gms.dispatchEvent('ActLoppUpdateTab')
  }
}
