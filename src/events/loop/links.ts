import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { hasView } from '../../items/otherViews'
import type { BaseViewComp } from '../../ui'
import { coloured, rich } from '../../ui'
import { ActLoopModel } from './ActLoopModel'

/** Opens the view of a link. A link to another event of the page selects that event. */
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

/** Shows the remaining time of an event. */
export function leftTime(view: BaseViewComp, label: string, event: number): void {
  view.tellTimeLeft(label, () => ActLoopModel.ins.getLeftTime(event))
}

const [SURE, PLACE] = ['8aff92', 'ffe8ab']
const DARK = { outlineColor: '#323232', outlineWidth: 2 } as const

/** Shows the button of an event's ranking and the player's place, while the event runs. */
export function drawLoopRank(view: BaseViewComp, event: number, label = 'labPlace'): void {
  const isOpen = models.RankingModel.getActOpenById(event)
  const place = ActLoopModel.ins.getSelfRankById(event)
  view.setShown('btnRank', isOpen)
  view.setShown(label, isOpen)
  const words = place > 0 ? view.localized('rank.rank_index', [coloured(place, SURE)]) : view.localized('common.wsb')
  view.updateRichText(label, [{ text: rich(words), textColor: PLACE, props: DARK }])
}
