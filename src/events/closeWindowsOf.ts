import { LayerType } from '../app/registry'
import { zq } from '../app/zq'
import { BaseWinComp } from '../ui'

/** Line-ups are kept by the event's model. */
interface EventData {
  readonly actId?: number
  readonly model?: { readonly type?: number }
}

/** Choices, records and offers of an event end with it: nothing in them could be asked for any more. */
export function closeWindowsOf(event: number): void {
  for (const node of [...zq.layerMgr.getLayer(LayerType.PopUp).children]) {
    const data = node.getComponent(BaseWinComp)?._vdata as number | EventData | null | undefined
    const own = typeof data === 'object' ? (data?.actId ?? data?.model?.type) : data
    if (own === event) {
      // some ask before they close: whether to forget a choice that nobody can make any more
      zq.module.removeByNode(node, true)
    }
  }
}
