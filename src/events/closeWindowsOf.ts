import type { GoodsRow } from '../app/cfg/rows'
import { LayerType } from '../app/registry'
import { zq } from '../app/zq'
import { goodsById } from '../commerce/shops/goods'
import { BaseWinComp } from '../ui'

/** Data of an event's window. Windows of line-ups have the event's model. */
interface EventData {
  readonly actId?: number
  readonly model?: { readonly type?: number }
  /** goods in a shop's window */
  readonly shopItem?: number | GoodsRow
}

/** The event for which an item is sold. */
function eventOfGoods(shopItem: number | GoodsRow | undefined): number | undefined {
  const goods = typeof shopItem === 'number' ? goodsById(shopItem) : shopItem
  return zq.cfg
    .get('Prop')
    .get('Prop')
    .get(goods?.item ?? 0)?.activity_id
}

/** Closes the windows of an event that is over, since their requests would be refused. */
export function closeWindowsOf(event: number): void {
  for (const node of [...zq.layerMgr.getLayer(LayerType.PopUp).children]) {
    const data = node.getComponent(BaseWinComp)?._vdata as number | EventData | null | undefined
    const own = typeof data === 'object' ? (data?.actId ?? data?.model?.type ?? eventOfGoods(data?.shopItem)) : data
    if (own === event) {
      // removed, not closed: some windows ask about an unsaved choice before they close
      zq.module.removeByNode(node, true)
    }
  }
}
